using Com.Main;
using Engine;
using Game.Services;

namespace App.Tests;

public sealed class TipsTests : AppTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(0)] // a window has stopped the game
    public void Messages_begin_apart_and_push_each_other_up(int speed)
    {
        GameTime.Scale = speed;
        Singletons.Get<Templates>();
        foreach (var text in (string[])["one", "two", "three"])
            TipsUIManager.Instance.Show(text);
        Run(1);
        Assert.Equal("one", Shown());
        Run(30);
        Assert.Equal("one two three", Shown());
        var heights = Tips().Select(tip => MathF.Round(tip.Transform.LocalPosition.Y)).ToArray();
        Assert.Equal([154, 122, 90], heights);
        Run(150);
        Assert.Equal("", Shown());
        TipsUIManager.Instance.Show("again");
        Assert.Equal(3, AppFacade.getInstance().AppGameManager.Find("FrontTips")!.Transform.ChildCount);
    }

    [Fact]
    public void Refusals_that_come_at_once_do_not_cover_each_other()
    {
        for (var i = 0; i < 3; i++)
            TipsUIManager.Instance.Show(ETips.Tips_NetError);
        Run(30);
        Assert.Equal([154, 122, 90], Tips().Select(tip => MathF.Round(tip.Transform.LocalPosition.Y)));
    }

    [Fact]
    public void A_message_of_two_lines_stands_below_the_one_before_it()
    {
        var longText = string.Join(' ', Enumerable.Repeat("Berries", 10));
        TipsUIManager.Instance.Show("one");
        TipsUIManager.Instance.Show(longText);
        Run(30);
        var first = Tips()[0].Text1.Rect.ScreenRect;
        var second = Tips()[1].Text1.Rect.ScreenRect;
        Assert.True(second.Height > 1.5f * first.Height);
        Assert.Equal(122 - 90, first.Min.Y + first.Height - second.Max.Y, 8f);
    }

    [Fact]
    public void A_window_that_makes_room_for_messages_moves_none_that_come_later()
    {
        TipsUIManager.Instance.ClearOld();
        TipsUIManager.Instance.Raise(100);
        TipsUIManager.Instance.HoldBack();
        Run(30);
        TipsUIManager.Instance.LetGo(-200);
        Run(30);
        foreach (var text in (string[])["one", "two"])
            TipsUIManager.Instance.Show(text);
        Run(30);
        Assert.Equal([122, 90], Tips().Select(static tip => MathF.Round(tip.Transform.LocalPosition.Y)));
    }

    [Fact]
    public void A_warning_goes_when_it_is_no_longer_true_even_if_it_still_waits()
    {
        var isOver = false;
        TipsUIManager.Instance.Show("one");
        foreach (var text in (string[])["two", "three"])
            TipsUIManager.Instance.ShowUntil(() => isOver, text, seconds: 3);
        Run(12);
        Assert.Equal("one two", Shown());
        isOver = true;
        Run(30);
        Assert.Equal("one", Shown());
    }

    [Theory]
    [InlineData(12)]
    [InlineData(0)] // most of them wait then
    public void Changes_of_one_figure_that_come_together_are_one_message(int framesBetween)
    {
        foreach (var (figure, change) in new[] { ("Life", 90), ("Attack", -77), ("Speed", -5), ("Life", -20), ("Attack", 80), ("Speed", 5) })
        {
            TipsUIManager.Instance.ShowChange(figure, change);
            Run(framesBetween);
        }

        Run(30);
        Assert.Equal(["Attack+3", "Life+70"], Tips().Select(static tip => tip.Text1.Text.Split('<', '>')[2]).Order());
    }

    [Fact]
    public void Equal_gains_are_one_message_but_things_of_one_name_and_two_colours_are_two()
    {
        foreach (var (color, count) in new[] { ("blue", 1), ("green", 1), ("blue", 2) })
            TipsUIManager.Instance.ShowGain(count, sum => $"{color} helmet x{sum}");
        Run(30);
        Assert.Equal("blue helmet x3 green helmet x1", Shown());
    }

    [Theory]
    [InlineData(1, 1, "Tips_MailAlreadyGot")]
    [InlineData(7, 0, "Tips_NetError")]
    [InlineData(8, 2, "Tips_DiamondNotEnough")]
    [InlineData(8, 4, "")]
    public void A_refusal_of_the_server_is_said_in_words(ushort code, int type, string tid)
    {
        TipsUIManager.Instance.ShowCode(code, type);
        Run(1);
        Assert.Equal(tid, Shown());
    }

    [Fact]
    public void The_card_of_a_skill_comes_when_the_one_before_it_has_left()
    {
        foreach (var skill in (string[])["one", "two"])
            TipsManager.Instance.Show(skill, text: "", atOnce: false);
        Run(186);
        Assert.Equal("one", Card());
        Run(12);
        Assert.Equal("two", Card());
        TipsManager.Instance.Show("three", text: "", atOnce: true);
        Assert.Equal("three", Card());

        static string Card() => Find<TipsCtrl>()[^1].Title.Text;
    }

    private static string Shown() => string.Join(' ', Tips().Select(tip => tip.Text1.Text));

    private static List<TipsUICtrl> Tips() => Find<TipsUICtrl>();

    private static List<T> Find<T>() where T : Component
    {
        var found = new List<T>();
        AppFacade.getInstance().AppGameManager.GetComponentsInChildren(found, alsoInactive: false);
        return found;
    }
}
