namespace Screens.Home;

// Views may carry these. They have nothing to decide.

public sealed class MainDownEquipRedCtrl : Component;

public abstract class MainUIStageCtrlBase : MediatorCtrlBase
{
    [ForScripts]
    public void RegPlayButtonEvent(Action e)
    {
        // Nobody listens to that button.
    }
}
