using System.Numerics;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Animates a chest: it holds its breath, squeezes itself, jumps, and its lid flies up in a flash of light.</summary>
public sealed partial class BoxOpenBoxAniCtrl : Component
{
    public enum BoxState
    {
        BoxOpenOpen = 101,
        BoxOpenStand = 102,
        BoxOpenShow = 103,
    }

    public const string Show = nameof(BoxState.BoxOpenShow),
        Open = nameof(BoxState.BoxOpenOpen), StandState = nameof(BoxState.BoxOpenStand);

    private const float SqueezeSeconds = 0.45f, JumpSeconds = 0.3f, FlashSeconds = 0.2f, FlightSeconds = 0.7f;
    private const float JumpHeight = 24;
    private const float FlightWidth = 290, FlightHeight = 300;

    [View] private SceneObject effect_open = null!, boxshowing = null!, Flying = null!;
    [View] private Image Held = null!, Opened = null!, boxshowone = null!, FlyingItem = null!;
    [View] private MotionPlayer child_box = null!;

    private CopiedCells<Image> flyingPictures = null!;

    private RectTransform Box => (RectTransform)child_box.Transform;

    public void Init()
    {
        ShowOpenEffect(false);
        ShowBoxOpeningEffect(false);
        ShowBoxOneEffect(false);
        Flying.SetActive(false);
        ShowLid(isOpen: false);
    }

    public void Play(string state)
    {
        if (state == Show)
        {
            child_box.Play("HoldBreath");
            return;
        }

        child_box.Stop();
        if (state == StandState)
            return;
        var ground = Box.AnchoredPosition;
        // The chest gets wider and lower. While it jumps, it gets its usual shape again.
        Tweens.New().EndWith(this)
            .Change(SqueezeSeconds, progress => Box.LocalScale = new(1 + 0.12f * progress, 1 - 0.16f * progress, 1), Ease.OutQuad)
            .Change(JumpSeconds, progress =>
            {
                Box.LocalScale = Vector3.Lerp(new(1.12f, 0.84f, 1), Vector3.One, Math.Min(1, progress * 2));
                Box.AnchoredPosition = ground with { Y = ground.Y + JumpHeight * MathF.Sin(progress * MathF.PI) };
            }, Ease.Linear);
    }

    /// <summary>Plays a state, with the pictures of one of the shop's chests.</summary>
    public void Play(BoxState state, int type)
    {
        var isLarge = type == (int)LocalSave.TimeBoxType.BoxChoose_DiamondLarge;
        if (isLarge || type == (int)LocalSave.TimeBoxType.BoxChoose_DiamondNormal)
        {
            var chest = isLarge ? "oakchest" : "wickerchest";
            SpriteManager.GetMain($"{chest}.hold", Held);
            SpriteManager.GetMain($"{chest}.open", Opened);
        }

        Play(state.ToString());
    }

    public void ShowOpenEffect(bool isShown) => effect_open.SetActive(isShown);

    public void ShowBoxOpeningEffect(bool isShown) => boxshowing.SetActive(isShown);

    /// <summary>Shows a flash that fades at once, or hides it.</summary>
    public void ShowBoxOneEffect(bool isShown)
    {
        boxshowone.SceneObject.SetActive(isShown);
        if (isShown)
            Tweens.New().EndWith(this).Change(FlashSeconds, progress => boxshowone.Color = Color.White.WithAlpha(1 - progress))
                .Call(() => ShowBoxOneEffect(false));
    }

    /// <summary>Opens the lid: after a flash and light, what was inside flies out in a wide arc.</summary>
    public void OpenAndScatter(IReadOnlyList<DropData> drops)
    {
        ShowLid(isOpen: true);
        ShowBoxOneEffect(true);
        ShowBoxOpeningEffect(true);
        ShowOpenEffect(true);
        Flying.SetActive(true);
        flyingPictures.Show(drops, (picture, drop) => drop.ToReward().TryShowIcon(frame: null, picture));
        var pictures = flyingPictures.Shown.Select(static picture => picture.Rect).ToArray();
        Tweens.New().EndWith(this).Change(FlightSeconds, progress =>
        {
            foreach (var (index, picture) in pictures.Index())
            {
                // From the left to the right, the highest in the middle.
                var angle = MathF.PI * (index + 1) / (pictures.Length + 1);
                picture.AnchoredPosition = new Vector2(-MathF.Cos(angle) * FlightWidth, MathF.Sin(angle) * FlightHeight) * progress;
                picture.LocalScale = new(progress);
            }
        }, Ease.OutBack);
    }

    protected override void Awake() => flyingPictures = new(FlyingItem, Flying);

    private void ShowLid(bool isOpen)
    {
        Held.SceneObject.SetActive(!isOpen);
        Opened.SceneObject.SetActive(isOpen);
    }
}
