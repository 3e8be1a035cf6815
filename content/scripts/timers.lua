-- After(seconds, action) calls an action once, later, also while the game is paused. The game calls Update every frame.
local Now = LuaInterfaces.BaseInterface.GetTick
local waiting = {}

function After(seconds, action)
  table.insert(waiting, { at = Now() + seconds * 1000, action = action })
end

function Update()
  for i = #waiting, 1, -1 do
    local timer = waiting[i]
    if Now() >= timer.at then
      table.remove(waiting, i)
      timer.action()
    end
  end
end
