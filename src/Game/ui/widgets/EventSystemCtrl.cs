using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets the tutorial hold a page still while it points at something on it.</summary>
public sealed class EventSystemCtrl : CInstance<EventSystemCtrl>
{
    public void SetDragEnable(bool value) => Singletons.Get<Pointers>().Drags = value;
}
