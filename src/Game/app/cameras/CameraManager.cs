using System.Numerics;
using Com.Base;
using Com.Cameras;
using Engine.Drawing;
using Engine.Ui;

namespace Com.Manager;

/// <summary>Knows the two views of the game: that of the battle, and that of the screens over it.</summary>
public sealed class CameraManager : BaseManager
{
    private readonly WorldCamera world = Singletons.Get<WorldCamera>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    public UICamera uiCamera { get; } = new();

    public GameCamera gameCamera { get; } = new();

    /// <summary>Where a point of the battle shows on the screens: for bars, numbers and arrows over bodies.</summary>
    [ForScripts]
    public Vector2 WorldToUIPoint(Vector3 worldPosition) => screen.ToUnits(world.ToWindow(worldPosition));

    protected override void Awake()
    {
        base.Awake();
        uiCamera.Init();
        gameCamera.Init();
    }

    protected override void OnDestroy()
    {
        uiCamera.Destroy();
        gameCamera.Destroy();
        base.OnDestroy();
    }
}
