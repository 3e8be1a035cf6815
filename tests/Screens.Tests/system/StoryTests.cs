using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class StoryTests : ScreenTest
{
    [Fact]
    public void A_village_scene_pays_once_it_has_been_seen_to_its_end()
    {
        ComeHome();
        var paid = 0;
        WindowUI.ShowAdInsideUI(AdInsideProxy.EnterSource.eKey, () => paid++);
        Play("run 1");
        var firstWords = Presses.Sight.Read(WindowID.WindowID_AdInside);
        Play("back\nrun 4");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_AdInside));
        Assert.Contains("AdInside", Singletons.Get<Pointers>().NodeAt(default)?.Path); // and not what lies behind it
        Assert.Equal(0, paid);
        Play("run 2");
        Assert.Equal((1, false), (paid, WindowUI.IsWindowOpened(WindowID.WindowID_AdInside)));

        WindowUI.ShowAdInsideUI(AdInsideProxy.EnterSource.eKey, () => paid++);
        Play("run 1");
        Assert.NotEqual(firstWords, Presses.Sight.Read(WindowID.WindowID_AdInside));
        WindowUI.CloseWindow(WindowID.WindowID_AdInside);
        Play("run 12");
        Assert.Equal(1, paid);
    }

    [Fact]
    public void Scripts_hear_which_scene_a_player_wants_to_see()
    {
        ComeHome();
        Assert.Equal("scene5", LocalSave.Instance.base_lg.GetCodeId(VideoFor.Jar));
    }

    [Fact]
    public void The_story_ends_by_itself_or_by_a_touch_for_each_fade_and_leads_home()
    {
        ComeHome();
        WindowUI.CloseWindow(WindowID.WindowID_Main);
        WindowUI.ShowWindow(WindowID.WindowID_VideoPlay);
        Play("run 18");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_VideoPlay));
        Play("wait Main 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_VideoPlay));

        WindowUI.CloseWindow(WindowID.WindowID_Main);
        WindowUI.ShowWindow(WindowID.WindowID_VideoPlay);
        Play("run 0.1\n" + string.Join('\n', Enumerable.Repeat("click ButtonClick\nrun 0.05", 13)) + "\nwait Main 1");
    }
}
