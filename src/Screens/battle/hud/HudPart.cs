using Game.Battle;

namespace Screens.Battle;

/// <summary>A part of the battle's screen that only some battles show.</summary>
public abstract class HudPart : Component
{
    protected static BattleModuleData Run => GameLogic.Hold.BattleData;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public virtual void Open()
    {
    }

    public virtual void Close()
    {
    }

    /// <summary>Called for each notification that the screen gets.</summary>
    public abstract void OnNotification(INotification notification);
}
