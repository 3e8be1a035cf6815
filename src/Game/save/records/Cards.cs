namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>A talent as the altar shows it: a card with a level.</summary>
    public sealed partial class CardOne(int cardid, int level, int count)
    {
        private Skill_slotout? row;

        /// <summary>The group of talents.</summary>
        public int CardID = cardid;

        public int SortID;
        public int level = level;
        public int HaveCount = count;

        public Skill_slotout? data => row ??= LocalModelManager.Instance.Skill_slotout.GetBeanById(CardID);

        public bool Unlock => level > 0;

        public bool IsMaxLevel => level >= (data?.LevelLimit ?? 0);

        public string GetCurrentAttributeDesc(int index) => GetAttributeDesc(index, level);

        public string GetNextAttributeDesc(int index) => GetAttributeDesc(index, level + 1);

        public string GetAttributeDesc(int index, int addlevel) => data?.GetContDestByLevel(addlevel)?.ElementAtOrDefault(index) ?? "";

        public string GetTypeName(int index) => "";

        public override string ToString() => $"ID:{CardID}";
    }

    /// <summary>The open cards by their group.</summary>
    public Dictionary<int, CardOne> GetCards()
    {
        var cards = new Dictionary<int, CardOne>();
        foreach (var row in LocalModelManager.Instance.Skill_slotout.GetAllBeans())
            if (row.IsOpen != 0 && row.GroupID > 100)
                cards.TryAdd(row.GroupID, Card(row));
        return cards;
    }

    public List<CardOne> GetCardsList() => [.. GetCards().Values.OrderBy(card => card.SortID)];

    /// <summary>Those that the player has learned.</summary>
    public List<CardOne> GetWearCards() => [.. GetCards().Values.Where(card => card.Unlock)];

    public CardOne? GetCardByID(int id) => LocalModelManager.Instance.Skill_slotout.GetBeanById(id) is { } row ? Card(row) : null;

    public int GetCardTotalLevel() => GetWearCards().Sum(card => card.level);

    public int GetCardHaveLevel() => 1;

    public bool Card_HaveLevel(int id) => LocalModelManager.Instance.Skill_slotout.GetBeanById(id) is { } row && TalentDataList.ContainsKey(row.GroupID);

    public int Card_GetHarvestID() => HarvestRules.Talent;

    public int Card_GetHarvestLevel() => GetCardByID(HarvestRules.Talent)?.level ?? 0;

    public bool Card_GetHarvestAvailable() => Card_GetHarvestLevel() > 0;

    /// <summary>The gold that the harvest brings each minute.</summary>
    public int Card_GetHarvestGold() => HarvestRules.GoldOfMinute(LocalModelManager.Instance, Card_GetHarvestLevel());

    /// <summary>Counts what lies in the basket. With the first point of its talent it is hung up.</summary>
    public void Card_FillHarvest()
    {
        if (!Card_GetHarvestAvailable())
            return;
        if (mHarvest.startservertime < 1)
        {
            mHarvest.Unlock();
            LuaInterfaces.BaseInterface.SendNpcServiceCmd(HarvestRules.Service, 0);
        }

        // The server pays for all the time as the talent is now.
        mHarvest.AddGold(HarvestRules.Gold(LocalModelManager.Instance, Card_GetHarvestLevel(), mHarvest.get_harvest_time() / 60) - mHarvest.gold);
    }

    public int Card_GetLevel() => mFakeCardCost.count;

    public void SaveTalent()
    {
    }

    private CardOne Card(Skill_slotout row) =>
        new(row.GroupID, TalentDataList.GetValueOrDefault(row.GroupID)?.Point ?? 0, 0) { SortID = row.SortID };
}
