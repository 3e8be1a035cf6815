-- Who plays on this machine needs no other login: the device has an account of its own.
local Account = LuaInterfaces.AccountInterface

On(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN, function()
  LuaInterfaces.BaseInterface.GetSdkManager():SetIsLoginSuccess(true)
  if Account.GetUserName() == "" then
    Account.RandRegAccount()
  end
end)

-- Who wants another account while he is in the game is led to the login anyway.
On(UI_EVENT_TYPE.UI_EVENT_CANCEL_ACCOUNT, function(isInGame)
  if isInGame == 0 then
    Account.GameLogout()
  end
end)
