using Game.Battle;
using Mvc.Interfaces;

namespace Screens.Battle;

/// <summary>A part of the battle's screen that only some battles show. It hears all that the screen hears.</summary>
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

    public abstract void Hear(INotification news);
}
