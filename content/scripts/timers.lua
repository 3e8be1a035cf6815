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
      -- The others go on when one fails.
      local isDone, failure = pcall(timer.action)
      if not isDone then
        print(failure)
      end
    end
  end
end
