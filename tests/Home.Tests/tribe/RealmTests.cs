using ClientLogic.Data;
using Game.Save;
using Game.Ui;

namespace Screens.Tests;

/// <summary>The realm of the gods: mischief is chosen, a dream is won, and its reward taken once.</summary>
public sealed class RealmTests : ScreenTest
{
    private const int Realm = 12, Talent = 9;

    [Fact]
    public void A_dream_with_enough_mischief_brings_its_reward_once()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 80;
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Realm)!.Level = 1;
        });
        Play("open 123\nrun 1");
        Read("Not enough for the reward");
        // Each change flies to the bar by itself; those of a window that is closed meanwhile are gone.
        Play("click Content[0]/AddButton\nrun 0.1\nclick Content[1]/AddButton\nwait Gods_Skill_Punish_Update\nexpect-visible Sparks[1]\nexpect PunishProValue 0\nclose 123\nopen 123\nrun 0.3\nexpect PunishProValue 2");
        Bar("expect-visible Sparks[0]", "there is no visible");
        Play("click Content[1]/ReduceButton\nwait Gods_Skill_Punish_Update\nrun 2");
        Read("Just right");
        Assert.Equal(1, LocalSave.Instance.RunData.GodPunishValue);
        Play("click mStartBtn\nwait Battle 30\nrun 6");
        Assert.Equal(11021, Server.Players.Values.Single().Character!.Run.RunStage);

        // The last room of the dream is won.
        var player = Server.Players.Values.Single().Character!;
        player.Journey.Won = 10;
        for (var i = 0; i < 2; i++)
            LocalSave.Instance.base_lg.Item_ReportStageSuccess(player.Run.RunStage, 2);
        Play("run 1");
        Assert.True(LocalSave.Instance.HaveGodsPunishRed());
        Assert.False(LocalSave.Instance.RunData.SkillCanGodsRewardList[1]);

        var stones = LocalSave.Instance.CurrencyData[Talent];
        for (var i = 0; i < 2; i++)
            LocalSave.Instance.base_lg.Game_SkillGodsGetReward(0);
        Play("run 1");
        Assert.Equal(stones + 4, LocalSave.Instance.CurrencyData[Talent]);
        Assert.Equal(2, LocalSave.Instance.GetGodPunishValue());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_dream_brings_its_reward_while_those_before_wait_in_their_chests(int waiting)
    {
        ComeHomeWith(player =>
        {
            player.Progress.Level = 80;
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Realm)!.Level = 1;
            for (var reward = 0; reward < waiting; reward++)
                player.Run.SkillCanGodsRewardList[reward] = true;
            player.Run.GodPunishValue = waiting;
        });
        Play("open 123\nrun 1\nclick mStartBtn\nwait BoxReward\nback\nrun 1");
        Play("click Content[0]/AddButton\nwait Gods_Skill_Punish_Update\nrun 2\nclick mStartBtn\nwait Battle 30\nrun 6");
        var player = Server.Players.Values.Single().Character!;
        player.Journey.Won = 10;
        LocalSave.Instance.base_lg.Item_ReportStageSuccess(player.Run.RunStage, 2);
        Play("run 1");
        Assert.True(player.Run.SkillCanGodsRewardList[waiting]);
    }

    [Fact]
    public void After_the_last_gift_the_dreams_promise_no_other()
    {
        ComeHomeWith(player =>
        {
            player.Progress.Level = 80;
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Realm)!.Level = 1;
            player.Run.GodPunishValue = Server.Rules.Gods_PunishReward.GetAllBeans().Count;
            for (var reward = 0; reward < player.Run.GodPunishValue; reward++)
                player.Run.SkillCanGodsRewardList[reward] = player.Run.SkillGodsRewardList[reward] = true;
        });
        Play("open 123\nrun 1");
        Read("All gifts of the dreams are yours");
        Assert.False(WindowUI.GetView(WindowID.WindowID_GodsPlace)!.FindDeep("mRewardBoxBtn")!.GetComponent<ButtonCtrl>()!.Enable);
    }

    [Fact]
    public void A_soul_skill_of_the_pets_pays_for_one_more_dream()
    {
        ComeHomeWith(player =>
        {
            player.Progress.Level = 80;
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Realm)!.Level = 1;
            player.Run.SecretFreeTime = (int)(Server.Now - Server.Now % 86400);
            player.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = PetSouls.FreeDreams, Level = 1 });
            player.Purse.SetAmount(ClientLogic.GameCommon.Currency.Diamonds, 0);
        });
        Play("open 123\nrun 1\nclick Content[0]/AddButton\nwait Gods_Skill_Punish_Update\nrun 2\nclick mStartBtn\nwait Battle 30\nrun 2");
        Assert.Equal((1, 1, 0),
            (Me.Run.BabyData.BabySecretTimes, LocalSave.Instance.RunData.BabyData.BabySecretTimes, LocalSave.Instance.GetBabySoul_GodsPlaceFree()));
    }
}
