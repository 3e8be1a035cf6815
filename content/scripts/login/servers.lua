-- The login window needs the list of game servers. It asks again whenever it opens.
local Base, Account = LuaInterfaces.BaseInterface, LuaInterfaces.AccountInterface

local TIMEOUT = 10
local asking = false

local function FetchServers()
  if asking then return end
  asking = true
  Base.GetUrlInfo(Base.GetServerListUrl() .. "&lang=" .. Base.GetLanguageID(), function(list)
    asking = false
    if list ~= "" then
      Account.SetServerListStr(list)
    else
      Base.TipsUIManagerShow("Tips_NetError")
    end
  end, TIMEOUT)
end

-- With true the player wants to enter.
On(UI_EVENT_TYPE.UI_EVENT_STAGE_ENTER, function(enter)
  if enter then
    Account.CallLogin()
  elseif Base.GetMainUrl() ~= "" then
    FetchServers()
  end
end)
