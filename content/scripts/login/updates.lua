-- Who comes back to the login may have played for days: he is asked whether he wants what is new since. At the start the game looks by itself.
local isStart = true

On(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_UI_CTRL_OPEN, function()
  if not isStart then
    Com.Main.AppFacade.getInstance().GameMgr:GameReturnCheckUpdate(true, false)
  end
  isStart = false
end)
