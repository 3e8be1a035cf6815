namespace ClientLogic.GameCommon;

/// <summary>The buildings of the tribe, as BuildList numbers them.</summary>
public static class Building
{
    public const int ChiefsHut = 0, Lookout = 1, CampFire = 2, LumberMill = 3, Quarry = 4, HuntingGround = 5, PetHouse = 6,
        TalentAltar = 7, Forge = 8, HeroTower = 9, Workshop = 10, SecretCave = 11, Realm = 12, MusicTemple = 13,
        SeasonSquare = 14, StoreHouse = 15;
}
