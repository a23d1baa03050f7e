/*
 * Draws a scooter with its rider as a fixed group of shapes. The transform shrinks them to fit a
 * field of 200 by 200, with only the speed lines reaching beyond its left edge. Order matters, as
 * later shapes cover earlier ones: the wheels go over the body, and the rider over both.
 */
import { line } from '../../world/pictures/svg.ts'

/**
 * With its centre at 142 and a radius of 17, a wheel reaches down to 159, right on the shadow
 * around 160. Change these together, or the scooter floats.
 */
const wheel = (x: number) =>
  `<circle cx="${x}" cy="142" r="17" fill="#231f17"/><circle cx="${x}" cy="142" r="8" fill="#cfc5b5"/>`

/** Dinner on its way, from the side. */
export const rider = () =>
  `<g transform="translate(14 17) scale(.87)">
  <ellipse cx="104" cy="160" rx="92" ry="5" fill="#0c2630" opacity=".35"/>
  ${line('M-14 92h18M-26 112h34M-8 132h18', '#7fa9b8', 4)}
  <rect x="16" y="62" width="56" height="50" rx="8" fill="#ffc233"/>${line('M18 78h52', '#f4ae00', 4)}
  <path d="M34 92h20q0 12 -6 14h-8q-6 -2 -6 -14z" fill="#fff6de"/>
  <path d="M26 112h70v10h-60z" fill="#57371f"/>
  <path fill="#e5402b"
    d="M28 120h74q8 0 12 8l6 10h24l-14 -62l12 -4l20 66q2 10 -8 10h-70q-8 -18 -24 -18q-18 0 -24 14h-10q-6 -14 2 -24z"/>
  ${wheel(54)}${wheel(156)}
  ${line('M132 70l16 -6', '#231f17', 6)}<circle cx="146" cy="84" r="6" fill="#ffe9ae"/>
  <path d="M76 114q-4 -44 20 -52q18 2 16 26l-4 26z" fill="#fff6de"/>
  ${line('M96 74q14 20 36 -2', '#fff6de', 11)}<circle cx="134" cy="71" r="6" fill="#eec197"/>
  ${line('M88 114h26l8 24', '#2f3640', 13)}${line('M120 142h12', '#231f17', 9)}
  <path d="M92 52h16v14h-14z" fill="#d9a273"/><circle cx="104" cy="42" r="15" fill="#eec197"/>
  <path d="M86 42a18 18 0 0136 -3q-16 6 -24 4l-2 8h-8q-2 -4 -2 -9z" fill="#ffc233"/>${line('M104 41h18', '#f4ae00', 4)}
  ${line('M111 51q3 1.5 5 -.5', '#8a3b28', 1.6)}<circle cx="113" cy="45" r="1.8" fill="#231f17"/></g>`
