using Game.Ui;

namespace Game.Battle;

/// <summary>Base of the windows that show the end of a run. Each mode has its own.</summary>
public abstract class GameOverModeCtrlBase : MediatorCtrlBase
{
    public override void OnLanguageChange()
    {
    }
}
