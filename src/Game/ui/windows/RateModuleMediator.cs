using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>Asks after a battle whether the player likes the game. Whatever he says, the result of the battle follows.</summary>
[Window(WindowID.WindowID_Rate, Layer = WindowMediator.LayerType.eInGame, State = WindowState.InBattle)]
public sealed class RateModuleMediator() : WindowMediator("RateUIPanel")
{
    private static readonly (string Node, string Motion)[] moving =
        [("Middle/Text_Title", "RateUITitleShow"), ("Middle/ok", "RateUIButtonShow"), ("Middle/cancel", "RateUIButtonShow")];

    protected override void OnRegisterEvery()
    {
        Part<ButtonCtrl>("Middle/ok/Button_ok")?.onClick = () =>
        {
            CloseRate();
            RateUrlManager.OpenAppUrl();
        };
        Part<ButtonCtrl>("Middle/cancel/Button_Cancel")?.onClick = CloseRate;
        foreach (var (node, motion) in moving)
            ComponentView?.Find(node)?.GetOrAddComponent<MotionPlayer>().Play(motion);
    }

    protected override void OnRemoveAfter()
    {
        foreach (var (node, _) in moving)
            Part<MotionPlayer>(node)?.Stop();
        WindowUI.ShowWindow(WindowID.WindowID_GameOver);
    }

    protected override void OnLanguageChange()
    {
        Write("Middle/Text_Title", "点赞标题");
        Write("Middle/ok/Button_ok/fg/Text", "去点赞");
        Write("Middle/cancel/Button_Cancel/fg/Text", "点赞拒绝");
    }

    private static void CloseRate() => WindowUI.CloseWindow(WindowID.WindowID_Rate);

    private void Write(string node, string id) => Part<Label>(node)?.Text = LanguageManager.Instance.GetLanguageByTID(id);

    private T? Part<T>(string node) where T : Component => ComponentView?.Find(node)?.GetComponent<T>();
}
