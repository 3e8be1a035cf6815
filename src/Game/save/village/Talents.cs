namespace Game.Save;

/// <summary>The talents of the altar, shown as cards with a level, and the basket for the gold of the harvest talent.</summary>
public sealed class Talents(LocalSave save)
{
    /// <summary>The gold of so many hours is worth a way: after a night, not after each hour.</summary>
    private const int HoursWorthWay = 8;

    /// <summary>The lowest group of talents. Groups below it are not shown at the altar.</summary>
    private const int FirstGroup = 101;

    /// <summary>The cards of all talents that the game has, by their group.</summary>
    public Dictionary<int, LocalSave.CardOne> CardsByGroup()
    {
        var cards = new Dictionary<int, LocalSave.CardOne>();
        foreach (var row in LocalModelManager.Instance.Skill_slotout.GetAllBeans())
            if (row.IsOpen != 0 && row.GroupID >= FirstGroup)
                cards.TryAdd(row.GroupID, CardOf(row));
        return cards;
    }

    public List<LocalSave.CardOne> SortedCards() => [.. CardsByGroup().Values.OrderBy(card => card.SortID)];

    /// <summary>The cards of the talents that the player has learned.</summary>
    public List<LocalSave.CardOne> LearntCards() => [.. CardsByGroup().Values.Where(card => card.Unlock)];

    public LocalSave.CardOne? Find(int id) => LocalModelManager.Instance.Skill_slotout.GetBeanById(id) is { } row ? CardOf(row) : null;

    public int TotalPoints() => LearntCards().Sum(card => card.level);

    public int FirstLevel() => 1;

    public bool Has(int id) =>
        LocalModelManager.Instance.Skill_slotout.GetBeanById(id) is { } row && save.TalentDataList.ContainsKey(row.GroupID);

    public int HarvestTalent() => HarvestRules.Talent;

    public int HarvestPoints() => Find(HarvestRules.Talent)?.level ?? 0;

    public bool HasBasket() => HarvestPoints() > 0;

    /// <summary>Whether the basket holds so much gold that the player should empty it.</summary>
    public bool HasHarvest() =>
        HasBasket() && save.mHarvest.get_can_reward() && save.mHarvest.get_harvest_time() >= HoursWorthWay * TimeAPI.Hour;

    /// <summary>The gold that the harvest brings each minute.</summary>
    public int GoldPerMinute() => HarvestRules.GoldPerMinute(LocalModelManager.Instance, HarvestPoints());

    /// <summary>Counts the gold in the basket. When the player has just learned the harvest talent, it also opens the basket.</summary>
    public void FillBasket()
    {
        if (!HasBasket())
            return;
        if (save.mHarvest.startservertime < 1)
            save.mHarvest.Unlock();

        // The server counts the whole time by the present points of the talent, so the basket does, too.
        var minutes = save.mHarvest.get_harvest_time() / 60;
        var gold = HarvestRules.Gold(LocalModelManager.Instance, HarvestPoints(), minutes);
        save.mHarvest.AddGold(gold - save.mHarvest.gold);
    }

    public int TimesBought() => save.mFakeCardCost.count;

    private LocalSave.CardOne CardOf(Skill_slotout row) =>
        new(row.GroupID, save.TalentDataList.GetValueOrDefault(row.GroupID)?.Point ?? 0, 0) { SortID = row.SortID };
}
