using Game.App;

namespace TableTool;

/// <summary>The models of all tables. A model is made when it is first asked for.</summary>
public sealed partial class LocalModelManager(LogicClientConfig? store)
{
    private readonly Dictionary<string, Action> reloads = [];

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

    /// <summary>Says how a table's model is read again. The last word counts.</summary>
    public void RegisterConfig(string table_name, Action input) => reloads[table_name] = input;

    /// <summary>Reads a table's model again, and what was made from it.</summary>
    public void ReloadConfig(string table_name)
    {
        reloads.GetValueOrDefault(table_name)?.Invoke();
        if (table_name is "PayGift" or "PreciseGift" or "ContAccMoneySmall" or "Config_config")
            Notice.Send(NotifyConst.Reload_DiscountGift_OnCall, table_name);
        if (table_name == "Monster_Difficulty")
            Stage_Level_chapter1.Init(Stage_Level_chapter1.IsElite, force_init: true);
    }

    /// <summary>Reads what windows and battles need everywhere, so that none of them waits for it.</summary>
    public void InitializeAll()
    {
        ModelBase[] _ =
        [
            Config_config, Currency_Info, Equip_equip, EquipAttr_Fight, EquipStarUp, Equip_LevelUp, Equip_Upgrade,
            Character_Char, Character_Level, Monster_Difficulty, Soldier_soldier, Weapon_weapon, Buff_alone,
            Skill_skill, Skill_slotin, Skill_slotout, Stage_Level_stagechapter, Level_main, Level_monster,
            Level_monsterMain, RoomConfig, Goods_goods, Goods_food, Drop_Drop, Drop_Gold, BuildList, CarnivalWeeks,
            Sound_sound, Fx_fx, Curve_curve, Role_Animation,
        ];
        Stage_Level_chapter1.Init(0, force_init: false);
    }
}
