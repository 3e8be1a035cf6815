-- A lost connection comes back by itself: after 1, 2 and 4 seconds. Then the player has to log in again.
local Account = LuaInterfaces.AccountInterface

local CONNECTED = 0
-- The client also ends what is left of a connection: after a failure, and before it tries again. Neither is news.
local GIVEN_UP, BEGUN_ANEW = 28, 30
local WAITS = { 1, 2, 4 }
local tries = 0

On(UI_EVENT_TYPE.UI_EVENT_SOCKET_CONNECT_RESULT, function(code)
  if code == GIVEN_UP or code == BEGUN_ANEW then return end
  if code == CONNECTED then
    tries = 0 -- the player waits on until the server has told what he has
  elseif tries < #WAITS then
    tries = tries + 1
    ShowNetDoing(true)
    After(WAITS[tries], Account.DoReconnect)
  else
    tries = 0
    ShowNetDoing(false)
    LuaInterfaces.BaseInterface.TipsUIManagerShow("Tips_NetError")
    Account.GameLogout()
  end
end)
