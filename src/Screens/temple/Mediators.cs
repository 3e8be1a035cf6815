using static Game.App.NotifyConst;

namespace Screens.Temple;

public sealed class GodsPlaceMediator() : MediatorBase("GodsPlacePanel", "MainUI/Tribe/", PUB_LANGUAGE_UPDATE, Gods_Skill_Punish_Update, Gods_Skill_Punish_Start, Game_Behavior_Option);

public sealed class GodMusicMediator() : MediatorBase("GodOfMusicPanel", "Music/", GodMusic_Update_OnCall, GodMusic_Answer_OnCall, OnReset_Daily_OnCall, On_Music_GetBigReward_OnCall);

public sealed class MusicLegendMediator() : MediatorBase("MusicLegendPanel", "Music/");

public sealed class MusicSuccessMediator() : MediatorBase("MusicSuccessPanel", "Music/");

public sealed class MusicFailMediator() : MediatorBase("MusicFailPanel", "Music/");
