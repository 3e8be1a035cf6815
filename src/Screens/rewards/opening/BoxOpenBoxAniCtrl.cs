using System.Numerics;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>How a chest moves: it holds its breath, squeezes itself, jumps, and its lid flies up in a flash of light.</summary>
public sealed partial class BoxOpenBoxAniCtrl : Component
{
    public const string Show = "BoxOpenShow", Open = "BoxOpenOpen";

    private const float SqueezeTime = 0.45f, JumpTime = 0.3f, FlashTime = 0.2f, FlightTime = 0.7f, Height = 24;

    [View] private SceneObject effect_open = null!, boxshowing = null!, Held = null!, Opened = null!, Flying = null!;
    [View] private Image boxshowone = null!, FlyingItem = null!;
    [View] private MotionPlayer child_box = null!;

    private CopiedCells<Image> flying = null!;

    private RectTransform Box => (RectTransform)child_box.Transform;

    public void Init()
    {
        ShowOpenEffect(false);
        ShowBoxOpeningEffect(false);
        boxshowone.SceneObject.SetActive(false);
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
        var ground = Box.AnchoredPosition;
        Tweens.New().With(this).Change(SqueezeTime, part => Box.LocalScale = new(1 + 0.12f * part, 1 - 0.16f * part, 1), Ease.OutQuad)
            .Change(JumpTime, part =>
            {
                Box.LocalScale = Vector3.Lerp(new(1.12f, 0.84f, 1), Vector3.One, Math.Min(1, part * 2));
                Box.AnchoredPosition = ground with { Y = ground.Y + Height * MathF.Sin(part * MathF.PI) };
            }, Ease.Linear);
    }

    public void ShowOpenEffect(bool value) => effect_open.SetActive(value);

    public void ShowBoxOpeningEffect(bool value) => boxshowing.SetActive(value);

    /// <summary>The lid is up: a flash, then light, and what was inside flies out in a wide arc.</summary>
    public void Burst(IReadOnlyList<DropData> things)
    {
        ShowLid(isOpen: true);
        boxshowone.SceneObject.SetActive(true);
        ShowBoxOpeningEffect(true);
        ShowOpenEffect(true);
        Tweens.New().With(this).Change(FlashTime, part => boxshowone.Color = Color.White.WithAlpha(1 - part)).Call(() => boxshowone.SceneObject.SetActive(false));
        Flying.SetActive(true);
        flying.Show(things, (picture, thing) => thing.Thing().Draw(null, picture));
        var pictures = flying.Shown.Select(static picture => picture.Rect).ToArray();
        Tweens.New().With(this).Change(FlightTime, part =>
        {
            foreach (var (place, picture) in pictures.Index())
            {
                // From the left to the right, the highest in the middle.
                var angle = MathF.PI * (place + 1) / (pictures.Length + 1);
                picture.AnchoredPosition = new Vector2(-MathF.Cos(angle) * 290, MathF.Sin(angle) * 300) * part;
                picture.LocalScale = new(part);
            }
        }, Ease.OutBack);
    }

    protected override void Awake() => flying = new(FlyingItem, Flying);

    private void ShowLid(bool isOpen)
    {
        Held.SetActive(!isOpen);
        Opened.SetActive(isOpen);
    }
}
