export { default as DialogHost } from './DialogHost.vue'
export { default as PopUp } from './PopUp.vue'
export { showActionSheet, showLoading, showModal, showToast, type ModalOptions } from './dialogs'
