using ClientLogic.Data;

namespace Game.Save;

/// <summary>What differs between the two defences of the tribe that take turns. Both share their screens, which ask here.</summary>
/// <param name="Event">The event that is open as long as the defence lasts, also between the battles.</param>
/// <param name="Battle">The event that is open while the attackers are there.</param>
/// <param name="Eve">The event before the first battle.</param>
/// <param name="Mode">The mode of the battles, as <see cref="Station"/> numbers it.</param>
/// <param name="Rank">The list that ranks players by merit.</param>
/// <param name="MeritShop">The shop that takes merit.</param>
/// <param name="GiftShop">The shop with the box for supplies.</param>
/// <param name="SupplyShop">The shop with the greater box for merit.</param>
public sealed record DefenceEdition([IdOf("EventCalendar")] int Event, [IdOf("EventCalendar")] int Battle,
    [IdOf("EventCalendar")] int Eve, int Mode, int Rank, int MeritShop, int GiftShop, int SupplyShop)
{
    /// <summary>The options of a round that say how many battles and how many raids it allows in a day.</summary>
    public const string BattlesOption = "[次数]", RaidsOption = "[扫荡次数]";

    private const int WaveDaysRow = 10096; // a row of Config_config: the days of each wave

    public static readonly DefenceEdition
        First = new(GameEvent.Defence, GameEvent.Attack, GameEvent.DefenceEve,
            Mode: Station.Defence, Rank: RankList.Defence, MeritShop: 19, GiftShop: 20, SupplyShop: 21),
        Second = new(GameEvent.Defence2, GameEvent.Attack2, GameEvent.DefenceEve2,
            Mode: Station.Defence2, Rank: RankList.Defence2, MeritShop: 22, GiftShop: 23, SupplyShop: 24);

    /// <summary>The only kind of renown that the game shows.</summary>
    public const int ShownRenown = 0;

    /// <summary>The row of the table GuardTribeLogistics with the gift for supplies. The other rows are villagers.</summary>
    public const int SupplyRow = 0;

    /// <summary>The defence that is on or will begin next; null when neither is near.</summary>
    public static DefenceEdition? Now => Array.Find([First, Second], static edition => edition.IsOpen || Save.IsCarnivalOpen(edition.Eve));

    public bool IsOpen => Save.IsCarnivalOpen(Event) || IsBattleOpen;

    public bool IsBattleOpen => Save.IsCarnivalOpen(Battle);

    /// <summary>Whether the attackers are there, and the player has not yet fought all battles of today.</summary>
    public bool HasBattleToday => IsBattleOpen && Save.RunData.GuardTribe.JoinTimes < OptionOf(BattlesOption);

    /// <summary>Whether the player was told of this attack, or has been at the lookout since it began.</summary>
    public bool IsAttackKnown => Save.CustomData[PlayerSlot.SeenDefence] == AttackTime;

    /// <summary>The round that the player has chosen.</summary>
    public CarnivalWeeks? Round => LocalModelManager.Instance.CarnivalWeeks.GetConf(Mode, Save.RunData.GetCurWeeks(Mode));

    /// <summary>When the attack began; 0 when there is none.</summary>
    private int AttackTime => (int)(Save.carnival_lg.FindCarnivalStatus((ushort)Battle)?.ActiveTime ?? 0);

    private static LocalSave Save => LocalSave.Instance;

    public void MarkAttackKnown()
    {
        if (!IsAttackKnown)
            Save.SetCustomData(PlayerSlot.SeenDefence, AttackTime);
    }

    /// <summary>The number that an option of the chosen round has; 0 for none.</summary>
    public int OptionOf(string option) => Round?.OptionSet?.FirstOrDefault(entry => entry.KeyStr == option)?.IntValue ?? 0;

    /// <summary>What a shop sells that has one thing at a time: the last of its rows counts.</summary>
    public static FestivalShop? OfferOf(int shop) =>
        LocalModelManager.Instance.FestivalShop.GetAllBeans().FindLast(offer => offer.ShopType == shop);

    /// <summary>How many gifts for renown a player has taken, by his record on the client or on the server.</summary>
    public static int RenownGiftCount(LocalModelManager tables, DPlayerGameGuardTribe tribe)
    {
        if (tribe.RenownLevel.FirstOrNull(static entry => entry.RenownType == ShownRenown) is not { } renown)
            return 0;
        var last = tables.GuardTribeRenownLevel.GetAllBeans()
            .FindLast(row => row.Type == ShownRenown && renown.RewardFlag[row.Level]);
        return last?.Level + 1 ?? 0;
    }

    /// <summary>
    /// The current wave of attackers: which of its days it is, from 0, and how many days it has. Null when all waves are over.
    /// </summary>
    /// <param name="opened">When the server opened for the first time. Days of the attack begin at the same hour.</param>
    /// <param name="begun">When the attack began.</param>
    public static (int Day, int Days)? WaveOf(LocalModelManager tables, long opened, long begun, long now)
    {
        var day = (int)((now - opened) / TimeAPI.Day - (begun - opened) / TimeAPI.Day);
        foreach (var days in tables.Config_config.GetValueList(WaveDaysRow))
        {
            if (day < days)
                return (day, days);
            day -= days;
        }

        return null;
    }
}
