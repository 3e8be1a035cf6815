using System.Numerics;
using Common;
using Engine;
using Engine.Tests;

namespace Core.Tests;

public sealed class TouchTests : EngineTest
{
    private readonly TouchAndMouseInput touch = new();
    private readonly List<string> calls = [];

    public TouchTests()
    {
        touch.OnStart = at => calls.Add($"start {at.X}");
        touch.OnHold = (at, direction) => calls.Add($"hold {at.X} {direction.X}");
        touch.OnEnd = at => calls.Add($"end {at.X}");
    }

    [Fact]
    public void One_finger_is_followed_and_others_do_not_count()
    {
        Frame((InputKind.PointerDown, 1, 0.5f));
        Frame((InputKind.PointerDown, 2, 0.1f), (InputKind.PointerMove, 1, 0.75f));
        Frame((InputKind.PointerUp, 2, 0.1f));
        Frame((InputKind.PointerUp, 1, 1));
        Frame();
        Assert.Equal(["start 360", "hold 360 0", "hold 540 180", "hold 540 0", "hold 720 180", "end 720"], calls);
    }

    [Fact]
    public void A_touch_begins_only_in_its_area()
    {
        touch.SetEffectiveArea(0, 0, 0.5f, 1);
        Frame((InputKind.PointerDown, 1, 0.75f));
        Assert.Empty(calls);
        Frame((InputKind.PointerDown, 2, 0.5f));
        Assert.True(touch.IsInTouch());
        touch.Reset();
        touch.Reset();
        Assert.Equal(["start 360", "hold 360 0", "end 360"], calls);
    }

    [Fact]
    public void A_tap_within_one_frame_begins_and_ends()
    {
        Frame((InputKind.PointerDown, 1, 0.5f), (InputKind.PointerUp, 1, 0.5f));
        Assert.Equal(TouchPhase.Began, touch.CurrentTouchPhase);
        Frame();
        Assert.Equal(["start 360", "hold 360 0", "hold 360 0", "end 360"], calls);
        Assert.Equal(TouchPhase.Canceled, touch.CurrentTouchPhase);
    }

    [Fact]
    public void A_lift_that_nobody_saw_does_not_spoil_the_next_touch()
    {
        Frame((InputKind.PointerDown, 1, 0.5f));
        Singletons.Get<Input>().Push(new(InputKind.PointerUp, new Vector2(0.5f, 0.5f), 1));
        Run(1);
        touch.Reset();
        calls.Clear();
        Frame((InputKind.PointerDown, 1, 0.75f));
        Assert.Equal("start 540", calls[0]);
    }

    [Fact]
    public void Who_hears_of_the_end_learns_how_long_the_touch_was_held()
    {
        var seconds = 0f;
        touch.OnEnd = _ => seconds = touch.holdTime;
        Frame((InputKind.PointerDown, 1, 0.5f));
        Run(59);
        Frame((InputKind.PointerUp, 1, 0.5f));
        Assert.Equal(1, seconds, 0.001f);
        Assert.Equal(0, touch.holdTime);
    }

    private void Frame(params (InputKind Kind, int Finger, float X)[] events)
    {
        foreach (var (kind, finger, x) in events)
            Singletons.Get<Input>().Push(new(kind, new Vector2(x, 0.5f), finger));
        Run(1);
        touch.UpdateInput();
    }
}
