using Game.Battle;
using Game.Core;

namespace Game.Save;

/// <summary>What was drawn by chance for the current room. It is kept, so that an interrupted run finds the same room again.</summary>
public sealed class RoomChance(LocalSave save)
{
    private const string EventMapKey = "level_main_id";

    /// <summary>More than any room has.</summary>
    private const int MaxColumns = 100;

    private const string CleanPawsSkill = "SkillAlone9000360";
    private const string LuckyTuftSkill = "SkillAlone9000361";
    private const string LostLuggageSkill = "SkillAlone9002008";
    private const string SpringCleaningSkill = "SkillAlone9900005";
    private const string LastLanternSkill = "SkillAlone1008000";
    private const string ThunderFanSkill = "SkillAlone9004011";
    private const string WelcomeEggSkill = "SkillAlone9000540";
    private const string PicnicSetSkill = "SkillAlone1021011";

    /// <summary>The map whose event has been made, so that it is not made twice; -1 for none.</summary>
    public int Event { get => PlayerPrefsEncrypt.GetInt(EventMapKey, -1); set => PlayerPrefsEncrypt.SetInt(EventMapKey, value); }

    /// <summary>The group of monsters that was drawn.</summary>
    public int MonsterGroup
    {
        get => PlayerPrefsEncrypt.GetInt("ran_monster_id");
        set => PlayerPrefsEncrypt.SetInt("ran_monster_id", value);
    }

    /// <summary>Whether the room may have an elite.</summary>
    public bool CanHaveElite
    {
        get => PlayerPrefsEncrypt.GetBool("can_ran_elite");
        set => PlayerPrefsEncrypt.SetBool("can_ran_elite", value);
    }

    /// <summary>Which monster the elite is.</summary>
    public int EliteMonster { get => PlayerPrefsEncrypt.GetInt("ran_elite_id"); set => PlayerPrefsEncrypt.SetInt("ran_elite_id", value); }

    /// <summary>Set when the run has had its room with waves. There is only one.</summary>
    public bool HadWaveRoom
    {
        get => PlayerPrefsEncrypt.GetBool("wave_created");
        set
        {
            Debug.Log($"SetWaveCreated:{value}");
            PlayerPrefsEncrypt.SetBool("wave_created", value);
        }
    }

    /// <summary>Set when the run has had its room in which the hero has to hold out for some time.</summary>
    public bool HadTimedRoom
    {
        get => PlayerPrefsEncrypt.GetBool("time_created");
        set
        {
            Debug.Log($"SetTimeCreated:{value}");
            PlayerPrefsEncrypt.SetBool("time_created", value);
        }
    }

    /// <summary>How many hearts lie in the current room.</summary>
    public int Hearts { get => this["Hearts"]; set => this["Hearts"] = value; }

    /// <summary>A number that is kept for the current room under a name; 0 when there is none.</summary>
    public int this[string name] { get => save.Notes[Key(name)]; set => save.Notes[Key(name)] = value; }

    /// <summary>An offer that is made in the current room. It is drawn once, and kept under a name.</summary>
    /// <param name="draw">Draws an offer. While it gives 0 nothing is kept, and the next call draws again.</param>
    public int DrawOnce(string name, Func<int> draw)
    {
        var offered = this[name];
        if (offered != 0)
            return offered;
        offered = draw();
        this[name] = offered;
        return offered;
    }

    /// <summary>Notes where a thing stands in the current room.</summary>
    public void NoteCell([IdOf("Goods_goods")] int goodsID, RoomCell cell) => this[CellKey(goodsID)] = (cell.y + 1) * MaxColumns + cell.x;

    /// <summary>Where a thing has stood in the current room; null when there was none.</summary>
    public RoomCell? FindCell([IdOf("Goods_goods")] int goodsID) =>
        this[CellKey(goodsID)] is > 0 and var note ? new(note % MaxColumns, note / MaxColumns - 1) : null;

    public void ForgetEvent() => PlayerPrefsEncrypt.DeleteKey(EventMapKey);

    /// <summary>Forgets what was drawn in the last run.</summary>
    public void Clear()
    {
        ForgetEvent();
        LocalModelManager.Instance.Level_main.ClearRanList();
        HadTimedRoom = false;
        HadWaveRoom = false;
        ClearSkills();
        ClearSeasonRoom();
        ClearKills();
        ClearHunting();
    }

    /// <summary>Forgets what skills have counted or drawn.</summary>
    public void ClearSkills()
    {
        save.SetPlayerPrefsBool(CleanPawsSkill, "isHitted", false);
        foreach (var skill in (ReadOnlySpan<string>)[LuckyTuftSkill, LostLuggageSkill, SpringCleaningSkill])
        {
            save.SetPlayerPrefs(skill, "curcount", 0);
            save.SetPlayerPrefsBool(skill, "isHave", false);
        }

        save.SetPlayerPrefsBool(LastLanternSkill, "bWillDead", false);
        save.SetPlayerPrefs(ThunderFanSkill, "curcount", 0);
        save.SetPlayerPrefsBool(WelcomeEggSkill, "isUsed", false);
        save.SetPlayerPrefs(PicnicSetSkill, "roomid", 0);
    }

    public void ClearSeasonRoom()
    {
        save.SetPlayerPrefs("SeasonRoom", "Type", 0);
        save.SetPlayerPrefs("HuntingType", "Type", 0);
        save.SetPlayerPrefs("HuntingRoomID", "ID", 0);
    }

    public void ClearKills()
    {
        save.SetPlayerPrefs("OnKillTarget", "OnKill", 0);
        save.SetPlayerPrefs("OnKillTarget", "OnHeroKill", 0);
    }

    public void ClearHunting()
    {
        save.SetPlayerPrefs("hunting", "enter", 0);
        save.SetPlayerPrefs("hunting", "success", 0);
    }

    private static string CellKey(int goodsID) => $"CellOf{goodsID}_";

    private static string Key(string name) =>
        $"{name}{GameLogic.Hold.BattleData.Level_CurrentStage}_{GameLogic.Release.Mode.GetCurrentRoomID()}";
}
