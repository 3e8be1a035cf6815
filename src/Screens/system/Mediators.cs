namespace Screens.Systems;

public sealed class WenXinTiShiMediator() : MediatorBase("WenXinTiShiPanel");

public sealed class SNSMediator() : MediatorBase("SNSPanel");

public sealed class GameJudgeMediator() : MediatorBase("YouXiPingJiaPanel");

public sealed class AdInsideMediator() : MediatorBase("AdInsideUIPanel");

public sealed class VideoMediator() : MediatorBase("VideoUIPanel");

public sealed class ReportMediator() : MediatorBase("ReportUIPanel");
