using static Game.App.NotifyConst;

namespace Screens.Battle;

// Whom the hero meets on his way.

public sealed class EventBlackShopMediator() : MediatorBase("EventBlackShopUIPanel", "", Shop_Buy_OnCall, PUB_UI_UPDATE_CURRENCY);

public sealed class EventFirstShopMediator() : MediatorBase("EventFirstShopUIPanel", "", PUB_UI_UPDATE_CURRENCY);

public sealed class EventFirstGoldMediator() : MediatorBase("EventFirstGoldUIPanel", "", Luck_Turntable_OnCall);

public sealed class EventAngelMediator() : MediatorBase("EventAngelUIPanel");

public sealed class EventDemonMediator() : MediatorBase("EventDemonUIPanel");

public sealed class EventChest1Mediator() : MediatorBase("EventChest1UIPanel");

public sealed class EventZhongShiMediator() : MediatorBase("eventzongshiuipanel", "", On_ViewVideo_UseMasters_OnCall);

public sealed class EventAdTurnTableMediator() : MediatorBase("EventAdTurnTableUIPanel", "", Luck_Turntable_OnCall);

public sealed class EventRewardTurnMediator() : MediatorBase("EventRewardTurnUIPanel", "", Luck_Turntable_OnCall);

public sealed class GameTurnTableMediator() : MediatorBase("GameTurnTableUIPanel", "", Luck_Turntable_OnCall);

public sealed class MagicLampWishMediator() : MediatorBase("shendengjurenpanel", "MainUI/Baby/PetNew/");

public sealed class WonderfulFightPauseUIMediator() : MediatorBase("buluopauseuipanel", "BaoWeiBuLuo/");

// Skills that are won by luck.

public sealed class ChooseSkillModuleMediator() : MediatorBase("ChooseSkillUIPanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE);

public sealed class GetSkillModuleMediator() : MediatorBase("GetSkillUIPanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE);
