using static Game.App.NotifyConst;

namespace Screens.Quests;

public sealed class AchievementMediator() : MediatorBase("AchievementPanel", "AchievementUI/", Achieve_Updata_OnCall, Quest_Updata_OnCall, Get_QuestBoxReward_OnCall, QuestExp_FlyComplete_OnCall);

public sealed class XuanShangMediator() : MediatorBase("XuanShangUiPanel", "MainUI/", On_QuestMoney_Updata_OnCall, Quest_Updata_OnCall);

public sealed class ChallengeMediator() : MediatorBase("ChallengeUIPanel");

public sealed class ActiveMediator() : MediatorBase("ActiveUIPanel");

public sealed class AchieveMediator() : MediatorBase("AchieveUIPanel");

public sealed class BattleAchieveMediator() : MediatorBase("BattleAchieveUIPanel");
