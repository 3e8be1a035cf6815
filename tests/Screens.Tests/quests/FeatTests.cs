using Engine;
using Game.Save;
using TableTool;

namespace Screens.Tests;

/// <summary>The feats of the chapters.</summary>
public sealed class FeatTests : ScreenTest
{
    [Fact]
    public void A_claimed_feat_is_marked_while_the_player_looks_at_it()
    {
        ComeHome();
        Play("open 48\nrun 1.5");
        Assert.Equal(0, Marked());
        LocalSave.Instance.Achieve_SetGot(LocalModelManager.Instance.Achieve_Achieve.GetStageList(1, true)[0]);
        Play("run 0.2");
        Assert.Equal(1, Marked());

        static int Marked() => Singletons.Get<Scene>().Objects.Count(static one => one.Name == "gotparent" && one.ActiveInHierarchy);
    }
}
