namespace ClientLogic.GameCommon;

/// <summary>The rank lists that the game shows, by their number.</summary>
public static class RankList
{
    /// <summary>The farthest players in this season of the server, and the fastest ones in chapters, hero road and realm.</summary>
    public const int Race = 0, Adventure = 1, HeroRoad = 2, Realm = 3;

    /// <summary>Festivals: points, and the endless run.</summary>
    public const int Kites = 4, KiteRun = 6, Drums = 9, DrumRun = 11;

    /// <summary>Stamps of the opening days.</summary>
    public const int Opening = 12, Opening2 = 13;

    /// <summary>Seasons: their points, and on their eve the endless run and the loot.</summary>
    public const int Season = 7, Season2 = 14, EveRun = 16, EveRun2 = 17, EveLoot = 18, EveLoot2 = 19;

    public const int Defence = 20, Defence2 = 21, BakeOff = 22;
}
