-- After(seconds, action) calls an action once, later. The game calls Update every frame.
local waiting = {}

function After(seconds, action)
  table.insert(waiting, { seconds = seconds, action = action })
end

function Update(passed)
  for i = #waiting, 1, -1 do
    local timer = waiting[i]
    timer.seconds = timer.seconds - passed
    if timer.seconds <= 0 then
      table.remove(waiting, i)
      timer.action()
    end
  end
end
