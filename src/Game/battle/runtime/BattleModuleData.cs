using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// What is played, and how the run goes. There is one for the whole game: the screens choose stage and mode before a battle,
/// and each battle begins with <see cref="Reset"/>.
/// </summary>
public sealed partial class BattleModuleData
{
    private readonly List<LocalSave.EquipOne> mEquips = [];
    private readonly List<bool> mFirstShopBuy = [];
    private int layer;
    private long diamond;
    private float game_starttime;
    private bool bWin = true;
    private GameMode mMode = GameMode.eLevel;

    public BattleSource mEnterSource { get; private set; }

    /// <summary>Answers what depends on the mode; null until a mode was set.</summary>
    public GameModeBase? mModeData { get; private set; }

    public int battle_ad_use_count { get; private set; }

    /// <summary>Whether the run counts as won.</summary>
    public bool Win => bWin;

    public void SetWin(bool value) => bWin = value;

    public void SetMode(GameMode mode, BattleSource source)
    {
        mMode = mode;
        mEnterSource = source;
        mModeData = mode != GameMode.eLevel && source != BattleSource.eWorld ? new GameModeGold1() : new GameModeLevel();
    }

    public GameMode GetMode() => mMode;

    public bool isEnterSourceMain() => mEnterSource == BattleSource.eWorld;

    public bool isEnterSourceMatch() => mEnterSource == BattleSource.eMatch;

    /// <summary>A new battle begins. Layer, revivals, the tower and the mode stay.</summary>
    public void Reset()
    {
        battle_ad_use_count = 0;
        (hittedcounts, killmonsters, killboss) = ([], [], []);
        game_starttime = Updater.AliveTime;
        reset_reward();
        InitShop();
        Challenge_Init(ActiveID);
        mEquips.Clear();
        BossMaxHP = BossCurrentHP = 0;
        bWin = true;
        isJudged = false;
        diamond = 0;
    }

    /// <summary>Whole seconds since the battle began.</summary>
    public int GetGameTime() => (int)(Updater.AliveTime - game_starttime);

    public void Battle_ad_use() => battle_ad_use_count++;

    public void InitShop() => InitFirstShop();

    public void InitFirstShop()
    {
        mFirstShopBuy.Clear();
        mFirstShopBuy.AddRange([false, false]);
    }

    public void SetFirstShopBuy(int index)
    {
        if (HasOffer(index, nameof(SetFirstShopBuy)))
            mFirstShopBuy[index] = true;
    }

    public List<LocalSave.EquipOne> GetEquips() => mEquips;

    private bool HasOffer(int index, string asked)
    {
        if ((uint)index < (uint)mFirstShopBuy.Count)
            return true;
        Services.SdkManager.CrashReport("BattleModuleData_Shop", $"{asked} index = {index} is out range. mFirstShopBuy.Count = {mFirstShopBuy.Count}");
        return false;
    }
}
