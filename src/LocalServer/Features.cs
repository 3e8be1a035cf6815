namespace LocalServer;

/// <summary>What the server can do. A new feature is one more file under features/ and one more line here.</summary>
internal static class Features
{
    public static Action<HandlerTable>[] All =>
    [
        Login.Register, TimeOfDay.Register, Boxes.Register, Bank.Register, Lists.Register, Settings.Register, Masters.Register, Stamina.Register,
        Battle.Register, RoomPrizes.Register, ActivityPrizes.Register, Revivals.Register, Bargains.Register, Wheels.Register, Treasures.Register, Quests.Register, EventQuests.Register, Bounties.Register, Achievements.Register, Mails.Register, SignIns.Register,
        Equipment.Register, Upgrades.Register, Gems.Register, Recasts.Register, Smithy.Register, Mixtures.Register, SmithPlans.Register, Artisan.Register, Furnace.Register, Talents.Register, Tribe.Register, Defence.Register, Realm.Register, Songs.Register, Hunts.Register, Looks.Register, Fashions.Register,
        Pets.Register, PetLessons.Register, Bonds.Register,
        Purchases.Register, Stall.Register, Packs.Register, Gifts.Register, GiftCodes.Register, Offers.Register, Shops.Register, Exchange.Register, Chests.Register, Videos.Register, Claims.Register,
        PointBoxes.Register, SeasonRuns.Register, SeasonGifts.Register, Sweeps.Register, RankGifts.Register, Villagers.Register, PetalWheel.Register, Bay.Register, Painting.Register, PassGifts.Register, ElitePasses.Register,
    ];
}
