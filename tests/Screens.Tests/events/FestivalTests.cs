namespace Screens.Tests;

/// <summary>The windows of festivals, as a player finds his way through them.</summary>
public sealed class FestivalTests : ScreenTest
{
    [Fact]
    public void Each_page_of_a_festival_can_be_reached()
    {
        ComeHome();
        Play("""
            day 12
            run 1
            open FestivalUI
            run 1
            click Down/BornItemBtn
            run 0.5
            click Cells[1]/GotoBtn
            run 0.5
            expect-visible FestivalEndlessPanel
            click Down/EndlessBtn
            click RightBtn
            run 0.5
            click Down/PrayBtn
            expect-visible FestivalPrayPanel
            """);
    }
}
