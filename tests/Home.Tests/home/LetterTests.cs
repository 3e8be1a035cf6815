using Game.Save;

namespace Screens.Tests;

/// <summary>Letters, from the seal to the empty envelope.</summary>
public sealed class LetterTests : ScreenTest
{
    [Fact]
    public void A_letter_waits_until_it_is_empty_and_the_next_one_lies_below()
    {
        ComeHome();
        Play("open 49\nrun 1\nclick Cells[0]/Button_Open\nrun 1\nback\nrun 1\nexpect-visible Cells[0]/NoReadObj");
        Assert.Equal(1, LocalSave.Instance.GetNewMailNum());
        Play("click Cells[0]/Button_Open\nrun 1\nclick Button_Get\nrun 3\nback\nrun 1\nexpect-visible Cells[0]/ReadObj");
        Assert.Equal(0, LocalSave.Instance.GetNewMailNum());
        Play("day 2\nrun 1\nexpect-visible Cells[0]/ReadObj\nexpect-visible Cells[1]/NoReadObj");
    }
}
