using Game.App;
using Game.Services;

namespace TableTool;

/// <summary>The models of all tables. A model is made when it is first asked for.</summary>
public sealed partial class LocalModelManager(LogicClientConfig? store)
{
    private readonly Dictionary<string, Action> reloads = [];

    /// <summary>Tables that are still to be read in advance.</summary>
    private Queue<ModelBase> unreadModels = [];

    public LocalModelManager() : this(null)
    {
    }

    /// <summary>The models of this game. A server in the same process has its own.</summary>
    public static LocalModelManager Instance => Singletons.Get<LocalModelManager>();

    /// <summary>Where the tables come from.</summary>
    public LogicClientConfig Store => store ?? LogicClientConfig.Instance;

    /// <summary>What the rules ask about the player.</summary>
    public PlayerView Player { get; set; } = new();

    /// <summary>What the rules ask about the running battle.</summary>
    public BattleView Battle { get; set; } = new();

    /// <summary>Registers how the model of a table is read again. The last call for a table counts.</summary>
    public void RegisterConfig(string tableName, Action reload) => reloads[tableName] = reload;

    /// <summary>Reads the model of a table again, and updates what depends on it.</summary>
    public void ReloadConfig(string tableName)
    {
        reloads.GetValueOrDefault(tableName)?.Invoke();
        if (tableName is "PayGift" or "PreciseGift" or "ContAccMoneySmall" or "Config_config")
            Notice.Send(NotifyConst.Reload_DiscountGift_OnCall, tableName);
        if (tableName == "Monster_Difficulty")
            Stage_Level_chapter1.Init(Stage_Level_chapter1.IsElite, forceInit: true);
        if (tableName == LanguageManager.TableName)
            Singletons.Find<LanguageManager>()?.ReInitLangTable();
    }

    /// <summary>Called when the tables are loaded. Forgets those of an earlier start, and prepares reading in advance.</summary>
    public void InitializeAll()
    {
        foreach (var reload in reloads.Values)
            reload();
        Stage_Level_chapter1.Init(0, forceInit: true);
        unreadModels = new(
        [
            Config_config, Currency_Info, CarnivalWeeks, Stage_Level_stagechapter, BuildList, Sound_sound, Fx_fx,
            Character_Char, Character_Level,
            Equip_equip, EquipAttr_Fight, EquipStarUp, Equip_LevelUp, Equip_Upgrade,
            Weapon_weapon, Skill_skill, Skill_slotin, Skill_slotout,
            Level_main, Level_map, Level_monster, Level_monsterMain, RoomConfig,
            Goods_goods, Goods_food, Soldier_soldier, Buff_alone, Drop_Drop, Drop_Gold, Curve_curve, Role_Animation,
        ]);
    }

    /// <summary>
    /// Reads the next of the tables that many windows and every battle need, so that none of them has to wait. Returns false when no table
    /// is left.
    /// </summary>
    public bool TryReadNext()
    {
        if (!unreadModels.TryDequeue(out var next))
            return false;
        _ = next.Count; // this reads the table
        return true;
    }
}
