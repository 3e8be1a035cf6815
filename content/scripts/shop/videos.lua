-- There are no adverts here: who would watch one for a reward gets it at once.
local WATCHED = "0"

On(UI_EVENT_TYPE.UI_EVENT_SHOW_REWARD_VIDEO_AD, function(video, parameter)
  LuaInterfaces.AccountInterface.ShowRewardVideoAD(WATCHED, video, parameter)
end)
