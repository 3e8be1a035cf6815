using static Game.App.NotifyConst;

namespace Screens.Battle;

// Whom the hero meets on his way.

public sealed class EventBlackShopMediator() : MediatorBase("EventBlackShopUIPanel", "", Shop_Buy_OnCall);

public sealed class EventFirstShopMediator() : MediatorBase("EventFirstShopUIPanel");

public sealed class EventFirstGoldMediator() : MediatorBase("EventFirstGoldUIPanel");

public sealed class EventAngelMediator() : MediatorBase("EventAngelUIPanel");

public sealed class EventDemonMediator() : MediatorBase("EventDemonUIPanel");

public sealed class EventChest1Mediator() : MediatorBase("EventChest1UIPanel");

public sealed class EventZhongShiMediator() : MediatorBase("eventzongshiuipanel", "", On_ViewVideo_UseMasters_OnCall);

public sealed class EventAdTurnTableMediator() : MediatorBase("EventAdTurnTableUIPanel");

public sealed class EventRewardTurnMediator() : MediatorBase("EventRewardTurnUIPanel");

public sealed class GameTurnTableMediator() : MediatorBase("GameTurnTableUIPanel");

public sealed class MagicLampWishMediator() : MediatorBase("shendengjurenpanel", "MainUI/Baby/PetNew/");

public sealed class WonderfulFightPauseUIMediator() : MediatorBase("buluopauseuipanel", "BaoWeiBuLuo/");

// Skills that are won by luck.

public sealed class ChooseSkillModuleMediator() : MediatorBase("ChooseSkillUIPanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE);

public sealed class GetSkillModuleMediator() : MediatorBase("GetSkillUIPanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE);
