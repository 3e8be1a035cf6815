/*
 * Keeps the random choices for a room in the encrypted preferences, apart from the record of the
 * run, so that a resumed run reads back the same choices. The setters and getters work in pairs on
 * one fixed key, and both sides must use the same one. ClearRanMapInfo drops the event and resets
 * the wave and time flags, then calls the smaller Clear methods for skills, season room, kills and
 * hunting.
 */
using Game.Core;

namespace Game.Save;

/// <summary>What chance has decided for the current room. It is the same when the run goes on.</summary>
public sealed partial class LocalSave
{
    private const string EventMap = "level_main_id";

    /// <summary>The map whose event was made; it is not made twice.</summary>
    public void SetEvent(int id) => PlayerPrefsEncrypt.SetInt(EventMap, id);

    /// <summary>
    /// Gives -1 when no event is stored, so a missing event can be told from a map with ID 0.
    /// </summary>
    public int GetEvent() => PlayerPrefsEncrypt.GetInt(EventMap, -1);

    /// <summary>
    /// Removes the key instead of writing a number, so GetEvent falls back to -1.
    /// </summary>
    public void DeletEvent() => PlayerPrefsEncrypt.DeleteKey(EventMap);

    public void SetRanMonsterID(int id) => PlayerPrefsEncrypt.SetInt("ran_monster_id", id);

    public int GetRanMonsterID() => PlayerPrefsEncrypt.GetInt("ran_monster_id");

    public void SetCanRanElite(bool can) => PlayerPrefsEncrypt.SetBool("can_ran_elite", can);

    public bool GetCanRanElite() => PlayerPrefsEncrypt.GetBool("can_ran_elite");

    public void SetRanEliteID(int id) => PlayerPrefsEncrypt.SetInt("ran_elite_id", id);

    public int GetRanEliteID() => PlayerPrefsEncrypt.GetInt("ran_elite_id");

    public void SetWaveCreated(bool created) => PlayerPrefsEncrypt.SetBool("wave_created", created);

    public bool GetWaveCreated() => PlayerPrefsEncrypt.GetBool("wave_created");

    public void SetTimeCreated(bool created) => PlayerPrefsEncrypt.SetBool("time_created", created);

    public bool GetTimeCreated() => PlayerPrefsEncrypt.GetBool("time_created");

    /// <summary>A new run begins: nothing of the last one counts.</summary>
    public void ClearRanMapInfo()
    {
        DeletEvent();
        LocalModelManager.Instance.Level_main.ClearRanList();
        SetWaveCreated(false);
        SetTimeCreated(false);
        ClearSkill();
        ClearSeasonRoom();
        ClearKillTargetNum();
        ClearHunting();
    }

    /// <summary>
    /// The skills named in the loop store both a counter and an isHave flag, and the two are reset
    /// together; the others have a single value. A skill that stores progress under its own name
    /// needs a line here, or its progress reaches the next run.
    /// </summary>
    public void ClearSkill()
    {
        SetPlayerPrefsBool("SkillAlone9000360", "isHitted", false);
        foreach (var skill in (ReadOnlySpan<string>)["SkillAlone9000361", "SkillAlone9002008", "SkillAlone9900005"])
        {
            SetPlayerPrefs(skill, "curcount", 0);
            SetPlayerPrefsBool(skill, "isHave", false);
        }

        SetPlayerPrefsBool("SkillAlone1008000", "bWillDead", false);
        SetPlayerPrefs("SkillAlone9004011", "curcount", 0);
    }

    public void ClearSeasonRoom()
    {
        SetPlayerPrefs("SeasonRoom", "Type", 0);
        SetPlayerPrefs("HuntingType", "Type", 0);
        SetPlayerPrefs("HuntingRoomID", "ID", 0);
    }

    public void ClearKillTargetNum()
    {
        SetPlayerPrefs("OnKillTarget", "OnKill", 0);
        SetPlayerPrefs("OnKillTarget", "OnHeroKill", 0);
    }

    public void ClearHunting()
    {
        SetPlayerPrefs("hunting", "enter", 0);
        SetPlayerPrefs("hunting", "success", 0);
    }
}
