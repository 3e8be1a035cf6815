namespace Screens.Guide;

public sealed class GuideModuleMediator() : MediatorBase("GuideUIPanel");

public sealed class GuideChatMediator() : MediatorBase("GuideChat", "GuideChat/");
