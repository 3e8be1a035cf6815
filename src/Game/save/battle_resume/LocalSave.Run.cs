using Game.App;
using Game.Battle;
using LuaInterfaces;

namespace Game.Save;

/// <summary>The run that is on or was interrupted, its mode, and the videos that can be seen in it.</summary>
public sealed partial class LocalSave
{
    private int currentMode;

    /// <summary>The run's record; null until the first battle. Code that changes a field of it must call its Refresh, too.</summary>
    public BattleInBase? BattleIn { get; internal set; }

    /// <summary>When the last stage was won, in seconds of the server; -1 before the first time.</summary>
    public int GameEndTime { get; set; } = -1;

    public bool PlayerCanAttack { get; set; } = true;

    /// <summary>Set while the battle is the tutorial.</summary>
    public bool IsGuideGame;

    /// <summary>Set while the player may take one of the skills on offer.</summary>
    public bool IsCanLearnSkill { get; set; }

    /// <summary>Videos that may still be seen in battles today.</summary>
    public int BattleAd_Get() => userInfo.BattleAdCount;

    public bool IsAdFree() => false;

    public bool BattleAd_CanShow() => userInfo.BattleAdCount >= 1 && Talents.TimesBought() >= GameConfig.BattleAdUnlockTalentLevel;

    public void BattleAd_Use()
    {
        userInfo.BattleAdCount--;
        userInfo.Refresh();
        GameLogic.Hold.BattleData.Battle_ad_use();
    }

    /// <summary>The game server that was entered last; 0 when there is none. Each has its own run.</summary>
    public ulong GetServerUserID() => ulong.TryParse(AccountInterface.GetServerID(), out var id) ? id : 0;

    /// <summary>The mode that was chosen last, as <see cref="Station"/> numbers them.</summary>
    public int IsHeroMode() => currentMode;

    public void SetHeroMode(int heroMode)
    {
        currentMode = heroMode;
        RunData.RunIsElite = heroMode;
    }

    /// <summary>Whether a mode, or with -1 the current one, is a season.</summary>
    public bool IsSeaSonModel(int heroMode = -1) => Station.IsSeason(heroMode < 0 ? currentMode : heroMode);

    /// <summary>The skill that a card of the stick was set to.</summary>
    public int GetCardSkill(string key) => Singletons.Get<SettingsStore>().GetInt($"{CharGUID}_{key}");
}
