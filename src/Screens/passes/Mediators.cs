using static Game.App.NotifyConst;

namespace Screens.Passes;

public sealed class JingYingMediator() : MediatorBase("JingYingUIPanel", "Shop/", Passport_GetReward_OnCall, Passport_BuyCard_OnCall, Passport_Carnival_Reset_OnCall);
