namespace Screens.Home;

// Components that views name, but that have nothing to do.

public sealed class MainDownEquipRedCtrl : Component;

public abstract class MainUIStageCtrlBase : MediatorCtrlBase
{
    [ForScripts]
    public void RegPlayButtonEvent(Action e)
    {
        // The button does nothing.
    }
}
