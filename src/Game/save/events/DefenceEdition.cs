using ClientLogic.Data;

namespace Game.Save;

/// <summary>What differs between the two defences of the tribe that take turns. All their screens are written once over it.</summary>
/// <param name="Event">Open as long as the defence lasts, also while nobody fights.</param>
/// <param name="Battle">Open while the attackers are there.</param>
/// <param name="Eve">The time before the first battle.</param>
/// <param name="Mode">The kind of its weeks, which is also the hero's mode.</param>
/// <param name="Rank">Its list of merit.</param>
/// <param name="Spoils">The shops: for merit, for the gifts of a rank, and for supplies.</param>
public sealed record DefenceEdition([IdOf("EventCalendar")] int Event, [IdOf("EventCalendar")] int Battle,
    [IdOf("EventCalendar")] int Eve, int Mode, int Rank, int Spoils, int Gifts, int Supplies)
{
    public static readonly DefenceEdition
        First = new(GameEvent.Defence, GameEvent.Attack, GameEvent.DefenceEve,
            Mode: Station.Guard, Rank: RankList.Defence, Spoils: 19, Gifts: 20, Supplies: 21),
        Second = new(GameEvent.Defence2, GameEvent.Attack2, GameEvent.DefenceEve2,
            Mode: Station.Guard2, Rank: RankList.Defence2, Spoils: 22, Gifts: 23, Supplies: 24);

    /// <summary>The one that goes on or comes next; null while nobody expects any.</summary>
    public static DefenceEdition? Now => Array.Find([First, Second], static edition => edition.IsOpen || Save.IsCarnivalOpen(edition.Eve));

    public bool IsOpen => Save.IsCarnivalOpen(Event) || IsFought;

    public bool IsFought => Save.IsCarnivalOpen(Battle);

    private const int WaveLengths = 10096;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>
    /// How many gifts for renown a player has taken. Client and server ask it of their own records, as they do of the next.
    /// </summary>
    public static int RenownOf(LocalModelManager tables, DPlayerGameGuardTribe tribe)
    {
        if (tribe.RenownLevel.FirstOrNull(static renown => renown.RenownType == 0) is not { } renown)
            return 0;
        var last = tables.GuardTribeRenownLevel.GetAllBeans().FindLast(row => row.Type == 0 && renown.RewardFlag[row.Level]);
        return last?.Level + 1 ?? 0;
    }

    /// <summary>
    /// The attackers come in waves of some days each: the day of the wave, from 0, and how many it has. Null when all are over.
    /// </summary>
    /// <param name="opened">When the server opened for the first time: a day of the attack begins with that hour.</param>
    /// <param name="begun">When the attack began.</param>
    public static (int Day, int Days)? WaveOf(LocalModelManager tables, long opened, long begun, long now)
    {
        var day = (int)((now - opened) / TimeAPI.Day - (begun - opened) / TimeAPI.Day);
        foreach (var days in tables.Config_config.GetValueList(WaveLengths))
        {
            if (day < days)
                return (day, days);
            day -= days;
        }

        return null;
    }
}
