using static Game.App.NotifyConst;

namespace Screens.Temple;

public sealed class GodsPlaceMediator() : MediatorBase("GodsPlacePanel", "MainUI/Tribe/", Gods_Skill_Punish_Update, Gods_Skill_Punish_Start, Game_Behavior_Option);
