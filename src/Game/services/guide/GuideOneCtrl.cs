using System.Numerics;
using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>The ring around the button that is to be pressed next. Everything else cannot be touched meanwhile.</summary>
public sealed class GuideOneCtrl : Component, IUpdate
{
    /// <summary>The size for which the ring was drawn.</summary>
    private const float Drawn = 200;

    private HighLightMask highLight = null!;
    private RectTransform effect = null!, container = null!, particle = null!, hand = null!;
    private Vector2 corner;

    /// <summary>The button that is to be pressed.</summary>
    public RectTransform? Target { get; private set; }

    /// <summary>Shows or hides it. As long as it is shown, nothing can be dragged.</summary>
    public void Show(bool value)
    {
        SceneObject.SetActive(value);
        LocalSave.Instance.IsGuideNow = value;
        EventSystemCtrl.Instance.SetDragEnable(!value);
    }

    public void Init(GuideManager.GuideData step)
    {
        Target = step.t!;
        Surround();
        highLight.SetTarget(container, step.action);
        WindowUI.CloseNoGuideWindow([.. step.winIDs]);
    }

    public void Update()
    {
        // A window can also be left by the back key.
        if (Target is null)
            return;
        if (!Target.Exists() || !Target.SceneObject.ActiveInHierarchy)
        {
            Battle.GameLogic.Hold.Guide.HideRing();
            return;
        }

        // Buttons find their place and size after their window has opened.
        if (effect.Position != Middle || container.Size != Target.Size)
        {
            Surround();
            highLight.Follow();
        }

        if (WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn))
            WindowUI.CloseWindow(WindowID.WindowID_CheckBattleIn);
        var isAway = WindowUI.IsWindowOpened(WindowID.WindowID_Account);
        if (isAway)
            highLight.KillSequence();
        Transform.LocalScale = new(isAway ? 0 : 1);
    }

    protected override void Awake()
    {
        highLight = SceneObject.GetComponentInChildren<HighLightMask>(alsoInactive: true)!;
        effect = Find("effect");
        container = Find("effect/container");
        particle = Find("effect/particle");
        hand = Find("effect/container/arrow");
        corner = hand.AnchoredPosition;
    }

    private void Surround()
    {
        container.Size = Target!.Size;
        particle.LocalScale = new(container.Size / Drawn, 1);
        effect.Position = Middle;
        // It comes from below, or from above where the screen ends, and lies on a button that reaches to the screen's side.
        var button = Target.ScreenRect;
        var edge = Singletons.Get<UiScreen>().Size / 2;
        var reach = hand.Size.Y;
        var side = button.Min.Y - reach < -edge.Y ? -1 : 1;
        hand.AnchorMin = hand.AnchorMax = new(1, side < 0 ? 1 : 0);
        hand.AnchoredPosition = new(corner.X - MathF.Max(0, button.Max.X + corner.X + reach - edge.X), corner.Y * side);
        hand.LocalScale = new(1, side, 1);
    }

    private Vector3 Middle => new(Target!.ScreenRect.Center, 0);

    private RectTransform Find(string path) => (RectTransform)SceneObject.Find(path)!.Transform;
}
