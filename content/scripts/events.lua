-- Calls a function with the values of an event, such as On(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP, function(level) ... end).
function On(event, handler)
  RegisterEvent(event, function()
    local values = __UI_EVENTS_ARG_TABLE[__UI_EVENTS_ARG_TABLE.arg_list_index]
    handler(table.unpack(values, 1, values.tab_num))
  end)
end
