using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>Asks the player after a battle to rate the game. After any answer the result of the battle is shown.</summary>
[Window(WindowID.WindowID_Rate, Layer = WindowMediator.LayerType.eInGame, State = WindowState.InBattle)]
public sealed class RateModuleMediator() : WindowMediator("RateUIPanel")
{
    private static readonly (string Node, string Motion)[] movingNodes =
        [("Middle/Text_Title", "RateUITitleShow"), ("Middle/ok", "RateUIButtonShow"), ("Middle/cancel", "RateUIButtonShow")];

    protected override void OnRegisterEvery()
    {
        Find<ButtonCtrl>("Middle/ok/Button_ok")?.onClick = () =>
        {
            CloseRate();
            RateUrlManager.OpenAppUrl();
        };
        Find<ButtonCtrl>("Middle/cancel/Button_Cancel")?.onClick = CloseRate;
        foreach (var (node, motion) in movingNodes)
            ComponentView?.Find(node)?.GetOrAddComponent<MotionPlayer>().Play(motion);
    }

    protected override void OnRemoveAfter()
    {
        foreach (var (node, _) in movingNodes)
            Find<MotionPlayer>(node)?.Stop();
        WindowUI.ShowWindow(WindowID.WindowID_GameOver);
    }

    protected override void OnLanguageChange()
    {
        SetText("Middle/Text_Title", "点赞标题");
        SetText("Middle/ok/Button_ok/fg/Text", "去点赞");
        SetText("Middle/cancel/Button_Cancel/fg/Text", "点赞拒绝");
    }

    private static void CloseRate() => WindowUI.CloseWindow(WindowID.WindowID_Rate);

    private void SetText(string node, string id) => Find<Label>(node)?.Text = LanguageManager.Instance.GetLanguageByTID(id);

    private T? Find<T>(string node) where T : Component => ComponentView?.Find(node)?.GetComponent<T>();
}
