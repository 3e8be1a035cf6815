using System.Numerics;
using Engine.Drawing;
using Qel.Util;

namespace Screens.Home;

/// <summary>
/// Somebody on the island of the tribe, who goes from one of his places to the next and does there what he does. Whoever touches him is greeted.
/// </summary>
public sealed partial class Villager : Component, IUpdate, IPointerClick
{
    private const string WalkClip = "Run", GreetingClip = "Call";

    /// <summary>Units and degrees a second.</summary>
    private const float WalkSpeed = 34, TurnSpeed = 420;

    private const float StaySeconds = 4, GreetingSeconds = 1.15f;

    /// <summary>Nobody is in a hurry here: all clips are made for a battle.</summary>
    private const float Pace = 0.7f;

    /// <summary>The picture of a villager is drawn for a large window, in which a unit has this many pixels.</summary>
    private const float PixelsPerUnit = 1.5f;

    /// <summary>He is small, and there are many: he moves smoothly enough with a new picture in every fourth frame.</summary>
    private const int FramesPerPicture = 4;

    private const float TowardsPlayer = 180;

    private ModelPicture? picture;
    private Dweller dweller = null!;
    private int goal;
    private float stayLeft;
    private float facing = TowardsPlayer;

    private RectTransform Rect => (RectTransform)Transform;

    public void OnPointerClick(PointerEvent e)
    {
        SoundManager.Instance?.PlayUI(Sounds.Paw);
        stayLeft = GreetingSeconds;
        facing = TowardsPlayer;
        picture!.Clip = GreetingClip;
    }

    /// <param name="dweller">Where he lives and what he does.</param>
    /// <param name="model">The path of his model.</param>
    internal void Live(Dweller dweller, string model)
    {
        if (this.dweller == dweller && picture?.Model == model)
            return;
        this.dweller = dweller;
        Rect.AnchoredPosition = dweller.Places[0];
        var size = Rect.Size * PixelsPerUnit;
        picture?.Dispose();
        picture = new(model, (int)size.X, (int)size.Y) { Pace = Pace, Interval = FramesPerPicture };
        SceneObject.GetComponent<RawImage>()!.Texture = picture.Texture;
        SceneObject.SetActive(true);
        SceneObject.GetOrAddComponent<MotionPlayer>().Play("PopIn");
    }

    public void Update()
    {
        picture!.IsVisible = Rect.ScreenRect.Overlaps(Screen);
        picture.Heading = MathQel.MoveTowardsAngle(picture.Heading, facing, TurnSpeed * GameTime.RealDelta);
        stayLeft -= GameTime.RealDelta;
        if (stayLeft > 0)
            return;
        var way = dweller.Places[goal] - Rect.AnchoredPosition;
        var step = WalkSpeed * GameTime.RealDelta;
        if (way.Length() > step)
            Walk(Vector2.Normalize(way), step);
        else
            Stay();
    }

    protected override void OnDisable() => picture?.IsVisible = false;

    protected override void OnDestroy() => picture?.Dispose();

    private static Rect Screen => new(-Singletons.Get<UiScreen>().Size / 2, Singletons.Get<UiScreen>().Size / 2);

    private void Walk(Vector2 direction, float step)
    {
        Rect.AnchoredPosition += direction * step;
        facing = MathF.Atan2(direction.X, direction.Y) * Angles.ToDegrees;
        Play(WalkClip);
    }

    private void Stay()
    {
        goal = (goal + 1) % dweller.Places.Length;
        stayLeft = StaySeconds;
        facing = dweller.Facing;
        Play(dweller.Deed);
    }

    private void Play(string clip)
    {
        if (picture!.Clip != clip)
            picture.Clip = clip;
    }
}
