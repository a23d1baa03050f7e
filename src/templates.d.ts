import type { DetailsHTMLAttributes, InputHTMLAttributes } from 'vue'

declare module 'vue' {
  /**
   * What components hand on to their root element, though their `defineProps` and `defineEmits` don't name it. In templates,
   * everything else that a component doesn't know is a type error.
   */
  interface ComponentCustomProps extends Pick<
    InputHTMLAttributes & DetailsHTMLAttributes,
    | 'autocomplete'
    | 'disabled'
    | 'height'
    | 'inputmode'
    | 'name'
    | 'open'
    | 'placeholder'
    | 'size'
    | 'type'
    | 'width'
    | 'onBeforeinput'
    | 'onClick'
    | 'onPointerdown'
    | 'onWheel'
  > {}

  interface HTMLAttributes {
    autofocus?: boolean
  }
}
