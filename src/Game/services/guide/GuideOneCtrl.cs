using System.Numerics;
using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>
/// The ring around the button that is to be pressed next. Meanwhile nothing else can be touched. While something lies over the button the
/// ring is away, so that the player can close that.
/// </summary>
public sealed class GuideOneCtrl : Component, IUpdate
{
    /// <summary>The size of a button that the ring fits without being scaled.</summary>
    private const float DrawnSize = 200;

    /// <summary>A button that moves farther than this in a frame, in units, is still on its way.</summary>
    private const float RestingStep = 4;

    /// <summary>How long the ring and the shade around it take to appear when the button has come to rest.</summary>
    private const float AppearSeconds = 0.15f;

    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private HighLightMask highLight = null!;
    private RectTransform effect = null!, container = null!, particle = null!, hand = null!;
    private CanvasGroup group = null!;
    private Vector2 handOffset;
    private Action action = null!;
    private bool isAway;

    /// <summary>The button that is to be pressed.</summary>
    public RectTransform? Target { get; private set; }

    private Vector3 TargetCenter => new(Target!.ScreenRect.Center, 0);

    /// <summary>Shows or hides the ring. While it is shown nothing can be dragged.</summary>
    public void Show(bool value)
    {
        // It may still be away from the last button.
        isAway = false;
        Transform.LocalScale = Vector3.One;
        SceneObject.SetActive(value);
        LocalSave.Instance.IsGuideNow = value;
        EventSystemCtrl.Instance.SetDragEnable(!value);
    }

    public void Init(GuideManager.GuideData step)
    {
        Target = step.t!;
        action = step.action;
        group.Alpha = 0;
        SurroundTarget();
        highLight.SetTarget(container, action);
        WindowUI.CloseNoGuideWindow([.. step.winIDs]);
    }

    public void Update()
    {
        // The ring hides when its button has gone, for example since the back key has closed the window.
        if (Target is null)
            return;
        if (!Target.Exists() || !Target.SceneObject.ActiveInHierarchy)
        {
            Battle.GameLogic.Hold.Guide.HideRing();
            return;
        }

        // It would fly across the screen with a page that glides in.
        var isResting = Vector3.Distance(effect.Position, TargetCenter) < RestingStep;
        group.Alpha = isResting ? MathF.Min(1, group.Alpha + GameTime.RealDelta / AppearSeconds) : 0;
        // The ring follows its button, which gets its position and size only after its window has opened.
        if (effect.Position != TargetCenter || container.Size != Target.Size)
        {
            SurroundTarget();
            highLight.Follow();
        }

        if (WindowUI.IsWindowOpened(WindowID.WindowID_CheckBattleIn))
            WindowUI.CloseWindow(WindowID.WindowID_CheckBattleIn);
        StepAside(WindowUI.IsWindowOpened(WindowID.WindowID_Account) || !pointers.Reaches(Target.SceneObject));
    }

    protected override void Awake()
    {
        highLight = SceneObject.GetComponentInChildren<HighLightMask>(alsoInactive: true)!;
        effect = Find("effect");
        group = SceneObject.GetOrAddComponent<CanvasGroup>();
        container = Find("effect/container");
        particle = Find("effect/particle");
        hand = Find("effect/container/arrow");
        handOffset = hand.AnchoredPosition;
    }

    private void StepAside(bool value)
    {
        if (isAway == value)
            return;
        isAway = value;
        EventSystemCtrl.Instance.SetDragEnable(isAway);
        Transform.LocalScale = isAway ? Vector3.Zero : Vector3.One;
        if (isAway)
            highLight.KillSequence();
        else
            highLight.SetTarget(container, action);
    }

    private void SurroundTarget()
    {
        container.Size = Target!.Size;
        particle.LocalScale = new(container.Size / DrawnSize, 1);
        effect.Position = TargetCenter;
        // The hand points from below and from the right. At the edges of the screen it lies on the button.
        var button = Target.ScreenRect;
        var screenEdge = Singletons.Get<UiScreen>().Size / 2;
        var handLength = hand.Size.Y;
        var widthBeyondScreen = MathF.Max(0, button.Max.X + handOffset.X + handLength - screenEdge.X);
        var heightBeyondScreen = MathF.Max(0, handLength - handOffset.Y - button.Min.Y - screenEdge.Y);
        hand.AnchoredPosition = handOffset + new Vector2(-widthBeyondScreen, heightBeyondScreen);
    }

    private RectTransform Find(string path) => (RectTransform)SceneObject.Find(path)!.Transform;
}
