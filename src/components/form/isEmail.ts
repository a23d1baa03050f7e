/** Whether mail can be sent there, as far as its form tells. */
export const isEmail = (text: string) => /^\w[\w.+-]*@(\w[\w-]*\.)+\w{2,}$/.test(text)
