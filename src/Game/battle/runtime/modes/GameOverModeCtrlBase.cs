using Game.Ui;

namespace Game.Battle;

/// <summary>Base of what shows the end of a run; each mode has its own.</summary>
public abstract class GameOverModeCtrlBase : MediatorCtrlBase
{
    public override void OnLanguageChange()
    {
    }
}
