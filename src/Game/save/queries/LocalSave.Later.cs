using ClientLogic.Data;

namespace Game.Save;

/// <summary>Answers about features that are not built yet: as for a player who has nothing of them.</summary>
public sealed partial class LocalSave
{
    /// <summary>The look that a season battle has lent to the hero; -1 for none.</summary>
    public int SaiJiFashionID = -1, SaiJiFashionLv = 1, SaiJiFashionCharIndex;

    /// <summary>Set while the battle is the tutorial.</summary>
    public bool IsGuideGame;

    public void CleanSaiJiFashionInfo() => (SaiJiFashionID, SaiJiFashionLv, SaiJiFashionCharIndex) = (-1, 1, 0);

    // LATER: pets
    public int GetCombatBabyID(int place, bool is_other) => -1;

    public List<int> GetCombatBabyList(bool is_other) => [];

    public DPlayerBabyInfo GetBabyInfo(int babyID, bool is_other, bool is_combat) => new();

    public string GetBabySoul_Attributes(string prefix, DBCKeyValue[]? entries, int level) => "";

    // LATER: currencies that a festival puts in the place of others
    public int GetFestivalCurrencyType(int currency) => currency;

    // LATER: artifacts
    public ArtizanEquipData? GetArtizanData(int id) => null;

    public ArtizanSlotData GetArtizanSlotData(int slot) => new();

    // LATER: free draws of the boxes
    public int IshaveFreeCount(int type) => 0;

    // LATER: the server's mails
    public Dictionary<long, DMailInfo> GetMailList() => [];

    // LATER: currencies and revivals that cards and offers add to a run
    public void Modify_drop(string drop)
    {
    }

    // LATER: offers that wake up when something happens
    public void AwakeLimitGiftEquip(int item)
    {
    }

    public void ActivePreciseGift()
    {
    }
}
