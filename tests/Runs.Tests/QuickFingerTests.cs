using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;

namespace Screens.Tests;

/// <summary>The stick is away for a moment at each door and around each new skill. Whoever is quick has his finger down before it is back.</summary>
public sealed class QuickFingerTests : RunTest
{
    private const int Finger = 7;

    /// <summary>Where it comes down, and how far it pulls.</summary>
    private const float Start = -300, Pull = 100;

    /// <summary>Frames after which the hero must have answered, if nothing keeps him.</summary>
    private const int Patience = 400, Answer = 2;

    private static bool IsStickThere =>
        GameLogic.Release.Game.MoveJoy?.GetComponent<ScrollCircle>() is { IsRunning: true } stick && Singletons.Get<Pointers>().Reaches(stick);

    [Fact]
    public void The_hero_runs_as_soon_as_a_new_room_stands_whenever_the_finger_came_down()
    {
        SetOff();
        foreach (var frame in (int[])[0, 12, 24, 39, 40, 41, 60, 100])
        {
            PlayUntil(static () => WindowUI.IsWindowOpened(WindowID.WindowID_BattleLoad));
            ExpectAnswer(frame);
        }
    }

    [Fact]
    public void The_hero_runs_as_soon_as_he_has_learned_whenever_the_finger_came_down()
    {
        SetOff();
        PlayUntil(AreDoorsOpen);
        foreach (var frame in (int[])[0, 20, 34, 60, 81, 100])
        {
            OfferSkills();
            ChooseSkill();
            ExpectAnswer(frame);
        }
    }

    /// <summary>Another one taps the card.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(120)]
    public void A_finger_that_is_down_since_the_cards_came_leads_nobody_behind_them_but_then_it_does(int frames)
    {
        SetOff();
        PlayUntil(AreDoorsOpen);
        if (frames == 0)
            PressAndPull();
        OfferSkills(() =>
        {
            if (frames == 0)
                return;
            Play($"run {frames * GameTime.FrameSeconds}");
            PressAndPull();
        });
        var place = Hero.position;
        ChooseSkill();
        Assert.Equal(place, Hero.position);
        ExpectAnswer(null);
    }

    private static void OfferSkills(Action? meanwhile = null)
    {
        Hero.SetPosition(new(0, 0, -4));
        Hero.NowSkillType = 1;
        GameLogic.Release.Game.JoyEnable(false);
        WindowUI.ShowWindow(WindowID.WindowID_GetSkillList);
        meanwhile?.Invoke();
    }

    private void ChooseSkill() => Play("run 3\nclick SkillItemList[0]/Button_Click");

    private static void PressAndPull()
    {
        Send(InputKind.PointerDown, 0);
        Send(InputKind.PointerMove, Pull / 4);
        Send(InputKind.PointerMove, Pull);
    }

    /// <param name="down">In how many frames the finger comes down; null if it is down.</param>
    private void ExpectAnswer(int? down)
    {
        var framesWaited = 0;
        var hasAnswered = false;
        for (var frame = 0; frame < Patience && !hasAnswered; frame++)
        {
            if (frame == down)
                PressAndPull();
            framesWaited += IsStickThere && frame >= (down ?? 0) ? 1 : 0;
            var before = Hero.position;
            Loop.RunFrame();
            hasAnswered = Hero.position.Z > before.Z && Hero.position.Z < before.Z + 1; // a new room sets him down elsewhere
        }

        Assert.True(hasAnswered && framesWaited <= Answer, $"Finger down in frame {down}: {framesWaited} frames in room {Map.RoomID}.");
        Send(InputKind.PointerUp, Pull);
        Loop.RunFrame();
    }

    private static void Send(InputKind kind, float pull) =>
        Singletons.Get<Input>().Push(new(kind, Singletons.Get<UiScreen>().ToWindow(new(0, Start + pull)), Finger));
}
