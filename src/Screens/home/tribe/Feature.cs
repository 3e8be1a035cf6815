namespace Screens.Home;

/// <summary>
/// The features of which the villagers tell a new player, by their rows in the table NewFunction. They are told of in this order, from the
/// altar on.
/// </summary>
internal static class Feature
{
    public const int HeroRoad = 0, TalentAltar = 1, Forge = 2, HuntingGround = 3, PetHouse = 4,
        Realm = 5, Workshop = 6, SeasonSquare = 7, Lookout = 8;
}
