namespace Game.Ui;

/// <summary>
/// Makes a controller a window, with its number and its view below "UIPanel/". Without further properties it is a pop-up over the home
/// screen. The mediator is generated. A mediator with rules of its own is written by hand, and has this attribute itself.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class WindowAttribute(WindowID id, string? view = null) : Attribute
{
    public WindowID Id => id;

    [ForScripts]
    public string? View => view;

    public WindowMediator.LayerType Layer { get; set; } = WindowMediator.LayerType.eFrontEvent;

    /// <summary>Whether the window lies in a frame that swings in and out.</summary>
    public bool IsPop { get; set; } = true;

    public WindowState State { get; set; }

    public WindowPlace Place { get; set; }

    /// <summary>The name of the mediator. Without it that is the name of the controller, with "Mediator" in place of "UICtrl".</summary>
    public string? Name { get; set; }
}

/// <summary>The notifications that a window listens to, besides those that all windows hear. Those of its base classes are added.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ListensAttribute(params string[] notifications) : Attribute
{
    [ForScripts]
    public IReadOnlyList<string> Notifications => notifications;
}
