using Game.Save;
using Game.Ui;

namespace Screens.Tests;

public sealed class PopWindow2Tests : ScreenTest
{
    [Fact]
    public void A_number_stays_within_what_there_is()
    {
        var told = 0;
        Ask(new() { DecomposeID = 1010101, DescStr = "How many?", OnClickCall2 = number => told = number });
        Play("""
            expect PetNumInput 1
            click PetAddBtn
            expect PetNumInput 2
            type PetNumInput 250
            expect PetNumInput 99
            type PetNumInput none
            expect PetNumInput 1
            type PetNumInput 12
            click PopWindow2/SureBtn
            run 1
            """);
        Assert.Equal(12, told);
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow2));
    }

    [Fact]
    public void Without_the_means_there_is_no_yes()
    {
        var cost = new LocalSave.RewardData(1, 2, int.MaxValue);
        Ask(new() { NeedMatList = [cost] });
        Assert.False(SureIsOn());
        Play("click RefuseBtn\nrun 1");
        Ask(new() { NeedMatList = [cost], Interactable = true });
        Assert.True(SureIsOn());
    }

    private static bool SureIsOn() =>
        WindowUI.GetView(WindowID.WindowID_PopWindow2)!.FindDeep("SureBtn")!.GetComponent<ButtonCtrl>()!.Enable;

    private void Ask(PopWindow2Proxy.Transfer question)
    {
        WindowUI.CloseWindow(WindowID.WindowID_Account);
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(question));
        Play("run 1");
    }
}
