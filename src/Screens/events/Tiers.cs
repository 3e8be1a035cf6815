using Screens.Shared;

namespace Screens.Events;

public sealed class LeiJiChargeCode() : TierTab(TierSource.Leaves, new(0, "超值累充", Effect: 10008227));

public sealed class KaiFuChargeCode() : TierTab(TierSource.Glow, new(0, "开服累充", "开服累充广告语", Effect: 10008498));

public sealed class KaiFuDayChargeCode() : TierTab(TierSource.GlowOfTheDay, new(0, "每日累充", "每日累充广告语", Effect: 10008499));
