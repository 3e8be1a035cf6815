using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The hero road: the chapters once more, harder. Its first journeys stay closed until the same journeys of the adventure are open.
/// </summary>
/// <param name="tables">The tables of the client or of the server.</param>
/// <param name="run">The player's progress.</param>
public readonly struct HeroRoad(LocalModelManager tables, DPlayerGameRunData run)
{
    public const int Mode = Station.HeroRoad;

    /// <summary>How many chapters won in a round bring each of its gifts.</summary>
    public static readonly int[] GiftSteps = [3, 6, 9, 12];

    /// <summary>The last journey, from 0, that waits for the same journey of the adventure.</summary>
    private const int LastTiedJourney = 3;

    private const int FreeSweepsRow = 5011; // a row of Config_config

    /// <summary>The journey that the player is on, from 0.</summary>
    public int Journey => run.GetCurWeeks(Mode);

    /// <summary>The first chapter of the journey.</summary>
    public int FirstChapter => Journey == 0 ? 1 : tables.CarnivalWeeks.GetConf(Mode, Journey)?.BeginStageIndex ?? 1;

    /// <summary>The last chapter of the journey; 0 where there is no such journey.</summary>
    public int LastChapter => LastChapterOf(Journey);

    /// <summary>Whether this round has no battle left in any journey that is open.</summary>
    public bool IsOver
    {
        get
        {
            for (var journey = 0; IsOpen(journey); journey++)
                if (!IsCleared(journey))
                    return false;
            return true;
        }
    }

    /// <summary>The first chapter of the journey that the player has not won.</summary>
    public int NextChapter => run.GetWeeksInfo(Mode, Journey).CurStage;

    /// <summary>Whether the player is so far in the adventure that nothing here waits for it any more.</summary>
    private bool IsIndependent => run.GetMaxWeeks(Station.Story) > LastTiedJourney;

    /// <summary>Whether all chapters up to the end of a journey were won in this round.</summary>
    public bool IsCleared(int journey) => LastChapterOf(journey) < run.CurEliteStage;

    /// <summary>Whether the player has reached a journey on the hero road.</summary>
    public bool HasReached(int journey) => run.GetMaxWeeks(Mode) >= journey;

    public bool IsOpen(int journey) => HasReached(journey) && (IsIndependent || run.GetMaxWeeks(Station.Story) >= journey);

    public bool IsChapterOpen(int chapter) =>
        NextChapter >= chapter && (IsIndependent || run.GetWeeksInfo(Station.Story, Journey).CurStage >= chapter);

    public bool CanSweep(int journey, int chapter) => HasReached(journey) && chapter < run.GetWeeksInfo(Mode, journey).CurStage;

    /// <summary>How many sweeps are left today. Both month cards and a soul skill of the pets bring more of them.</summary>
    public int SweepsLeft(PlayerDBVipBox vip, uint now)
    {
        var cards = vip.MonthCardList;
        var rows = tables.CardPrivilege;
        var freeSweeps = tables.Config_config.GetValue<int>(FreeSweepsRow);
        var cardSweeps = SweepsOf(PaidCard.Diamond, Privilege.Sweeps) + SweepsOf(PaidCard.Little, Privilege.LittleSweeps);
        var soulSweeps = new PetSouls(tables, run.BabyData).HomeBonusOf(PetSouls.MoreRaids);
        return Math.Max(0, freeSweeps + cardSweeps + soulSweeps - run.QuickGameEndTimes);

        int SweepsOf(byte card, int privilege) =>
            cards[card].IsValidTime(card, now) ? Math.Max(0, rows.GetBeanById(privilege)?.ServerBaseAttr ?? 0) : 0;
    }

    private int LastChapterOf(int journey) => tables.CarnivalWeeks.GetConf(Mode, journey)?.MaxStage ?? 0;
}
