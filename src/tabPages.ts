export { homePage } from '@/home/routes'
export { mallTabPage } from '@/mall/routes'
export { mePage } from '@/me/routes'
export { ordersPage } from '@/orders/routes'
