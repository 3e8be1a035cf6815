namespace Game.Ui;

/// <summary>
/// Makes a controller a window: its number and its view below "UIPanel/". Without more words it is a pop-up over the home screen.
/// A mediator with rules of its own can bear it too; for all others the compiler writes one.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class WindowAttribute(WindowID id, string? view = null) : Attribute
{
    public WindowID Id => id;

    [ForScripts]
    public string? View => view;

    public WindowMediator.LayerType Layer { get; set; } = WindowMediator.LayerType.eFrontEvent;

    /// <summary>Off: it does not lie in a frame that swings in and out.</summary>
    public bool IsPop { get; set; } = true;

    public WindowState State { get; set; }

    public WindowPlace Place { get; set; }

    /// <summary>What its mediator is called, unless that is the name of the controller with "Mediator" for "UICtrl".</summary>
    public string? Name { get; set; }
}

/// <summary>The notifications that a window hears beside those for every window. It also hears what its bases listen to.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ListensAttribute(params string[] notifications) : Attribute
{
    [ForScripts]
    public IReadOnlyList<string> Notifications => notifications;
}
