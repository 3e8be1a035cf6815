-- There are no adverts here: who would watch one for a reward sees a scene from the village.
On(UI_EVENT_TYPE.UI_EVENT_SHOW_REWARD_VIDEO_AD, function(video, parameter)
  LuaInterfaces.AccountInterface.ShowAdInsideUI(video, parameter)
end)
