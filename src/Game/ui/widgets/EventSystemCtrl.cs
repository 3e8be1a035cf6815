using Engine.Ui;

namespace Game.Ui;

/// <summary>Switches dragging on or off. The tutorial does so while it points at something on a page.</summary>
public sealed class EventSystemCtrl : CInstance<EventSystemCtrl>
{
    public void SetDragEnable(bool value) => Singletons.Get<Pointers>().AllowsDrags = value;
}
