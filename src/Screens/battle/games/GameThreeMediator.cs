using Game.Battle;

namespace Screens.Battle;

/// <summary>The window of the game with three cups. It closes after three guesses.</summary>
[Window(WindowID.WindowID_GameThree, Layer = eInGame, IsPop = false, State = WindowState.InBattle)]
public sealed class GameThreeMediator() : WindowMediator("GameThreeUIPanel")
{
    private const int GuessCount = 3;

    private readonly JoyHold stick = new();

    private GameThreeUICtrl? GameView => ComponentView.Exists() ? ComponentView.GetComponent<GameThreeUICtrl>() : null;

    protected override void OnRegisterEvery()
    {
        stick.Hold();
        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        if (GameView is not { } game)
            return;
        game.SetCount(GuessCount);
        game.SetEndCallback(static () => WindowUI.CloseWindow(WindowID.WindowID_GameThree));
        game.DoAllActions();
    }

    protected override void OnRemoveAfter()
    {
        stick.Free();
        GameView?.RemoveAction();
        TryCreateEventsProxy.Arguments?.Callback?.Invoke();
    }

    protected override void OnLanguageChange() => ComponentView?.Find("Title/Text_Content")?.GetComponent<Label>()?.Text = Text("猜一猜");
}
