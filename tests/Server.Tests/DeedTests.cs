namespace Server.Tests;

/// <summary>Whichever way a player does something, it counts once for the feats and quests that ask for it.</summary>
public sealed class DeedTests : ServerTest
{
    [Theory]
    [InlineData(Deed.Star, "bow, 10 Stardust", "67 2 0")] // on a piece
    [InlineData(Deed.Star, "bow, bow", "546 2.0 1.0; 30 0 2 1 0")] // on the place where it is worn
    [InlineData(Deed.StallBargain, "20 Diamonds", "18 101 0 0")] // gold
    [InlineData(Deed.StallBargain, "30 Diamonds", "18 301 0 0")] // keys
    [InlineData(Deed.StallBargain, "30 Diamonds", "35 49 -1 1101 1")] // materials
    [InlineData(Deed.Bargain, "15 Diamonds", "run; room; 16 14 1 8 -1 -1 -1 -1 -1; 16 15 8")] // with the trader
    [InlineData(Deed.Bargain, "", "run; room; 3 452 132 0")] // a contract
    [InlineData(Deed.Revival, "30 Diamonds", "run; 16 4 1 1 -1 -1 -1 -1 -1")]
    [InlineData(Deed.Revival, "potion", "run; 16 23 0 -1 -1 -1 -1 -1 -1")]
    [InlineData(Deed.Revival, "", "run; 3 452 130 0")] // by a skill
    public void Each_way_counts_once(Deed deed, string has, string asks)
    {
        const ushort feat = 1;
        Serve(clock: new StoppedClock(Start));
        foreach (var (name, text) in SmallRules.Tables)
            Game.Rules.Store.Write(name, text);
        Game.Rules.Store.Write("Achieve", $"""
            INT ID | INT NextAchieveID | SET CompleteSet | SET HookEvent   | SET HookEventFunc
            {feat} |                   | 0=(9)           | a={(int)deed}   | a=(0)
            """);
        var player = Enter();
        var character = Game.Players[player.Guid].Character!;
        PlayerCommands.Give(character, PlayerCommands.ReadGoods(has), (uint)(Start.ToUnixTimeSeconds() / 86400));
        player.Send<PDGetAchieve>(GAME_PACKET_LIST.PE_GET_ACHIEVE_CS);
        foreach (var step in PlayerCommands.ReadSteps(asks))
        {
            Run(0.04f);
            var packet = PlayerCommands.Read(step);
            TestClient.GetSingleton().GetNetHandler().SendPacket(packet);
            packet.QuickDispose();
        }

        Run(0.04f);
        Assert.Empty(player.Errors);
        Assert.Equal(1, character.Achievements.GetAchieve(feat)!.AchieveFlag[0]);
    }
}
