using Game.Battle;
using Game.Services;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>The window that asks the player a question. A question about a newer game lies on a higher layer.</summary>
[Window(WindowID.WindowID_PopWindow, State = WindowState.Anywhere)]
public sealed class PopWindowMediator() : MediatorBase("PopWindowUIPanel")
{
    public const string NAME = nameof(PopWindowMediator);

    protected override void OnRegisterOnce()
    {
        base.OnRegisterOnce();
        var proxy = Facade.Instance.RetrieveProxy(PopWindowProxy.NAME);
        if (proxy?.Data is null)
            SdkManager.CrashReport(nameof(PopWindowMediator), $"OnOpen PopWindowProxy{(proxy is null ? "" : ".Data")} is null");
        else if (proxy.Data is PopWindowProxy.Transfer { IsUpdate: true })
            GameTools.SetParentNormal(GetPopupparent()?.Transform, UiLayers.Get("Main/Front3")?.Transform);
    }
}
