-- Who plays on this machine needs no other login: the device has an account of its own.
local Account = LuaInterfaces.AccountInterface

On(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN, function()
  LuaInterfaces.BaseInterface.GetSdkManager():SetIsLoginSuccess(true)
  if Account.GetUserName() == "" then
    Account.RandRegAccount()
  end
end)

On(UI_EVENT_TYPE.UI_EVENT_CANCEL_ACCOUNT, function()
  Account.GameLogout()
end)
