namespace Game.Ui;

/// <summary>Lies on the cross of a window, and lets the veil beside the window close it, too.</summary>
public sealed class WindowCross : Component
{
    protected override void Awake()
    {
        var veil = Transform.Parent?.Parent?.Parent?.SceneObject.Find("Veil");
        if (veil is not null && SceneObject.GetComponentInParent<ButtonCtrl>() is { } cross)
            veil.GetOrAddComponent<PressBeside>().Cross = cross;
    }
}
