namespace Screens.Home;

/// <summary>What the villagers tell a new player of, by the rows of NewFunction: one after the other, from the altar on.</summary>
internal static class Feature
{
    public const int HeroRoad = 0, TalentAltar = 1, Forge = 2, HuntingGround = 3, PetHouse = 4,
        Realm = 5, Workshop = 6, SeasonSquare = 7, Lookout = 8;
}
