using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>What the rooms of a chapter pay.</summary>
internal static class Loot
{
    /// <summary>
    /// A lost pearl lies in one of so many rooms, something for the tribe's workshops in another, and cookies while something is baked.
    /// </summary>
    private const int RoomsWithMore = 4;

    /// <summary>On the hero road, where the same rooms are harder, gold and experience count so often.</summary>
    private const int HeroPay = 2;

    private static readonly int[] materials = [Currency.ForgeKeys, Currency.TalentKeys, Currency.PetFood];

    /// <summary>What a room pays, with each currency once.</summary>
    public static IEnumerable<LocalSave.RewardData> Of(Request r, int mode, Stage_Level_stagechapter stage, int room)
    {
        var player = r.Player;
        var pay = mode == HeroRoad.Mode ? HeroPay : 1;
        List<LocalSave.RewardData> rewards =
        [
            new(Rewards.Money, Currency.Gold, (int)(pay * player.Draw(8 + room, 14 + 2 * room) * stage.GoldRate)),
            new(Rewards.Experience, 0, pay * Experience(player, stage, room)),
        ];
        // The first finds are the same for everyone; later ones come with the last room and now and then before.
        if (player.Progress.Finds < 2 || room >= stage.ArgsOpen || player.Draw(1, 4000) <= 1000 * (1 + Finds.Luck(r)))
            rewards.AddRange(Finds.Draw(r, stage.EquipDropID));
        rewards.Add(new(Rewards.Money, Currency.Offerings, player.Draw(6 + room, 10 + 2 * room)));
        if (player.Draw(1, RoomsWithMore) == 1)
            rewards.Add(new(Rewards.Money, Currency.Pearls, 1));
        if (player.Events.IsOpen(GameEvent.Baking) && player.Draw(1, RoomsWithMore) == 1)
            rewards.Add(new(Rewards.Money, Currency.Cookies, player.Draw(2, 5)));
        if (player.Draw(1, RoomsWithMore) == 1)
            rewards.Add(new(Rewards.Money, materials[player.Draw(0, materials.Length - 1)], player.Draw(1, 3)));
        rewards.AddRange(FestivalGoods.InRoom(player, isEndless: player.Run.RunIsElite == Station.Endless, room));
        return rewards.Where(static reward => reward.count > 0);
    }

    /// <summary>Nobody gets a new level in the empty room where a run may begin: what it is worth comes with the first fight.</summary>
    private static int Experience(Character player, Stage_Level_stagechapter stage, int room) => room switch
    {
        0 => 0,
        1 => (stage.ExpBase + stage.ExpAdd) * (player.Journey.Won == 0 ? 2 : 1),
        _ => stage.ExpAdd,
    };
}
