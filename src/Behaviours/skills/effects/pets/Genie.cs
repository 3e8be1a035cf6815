using Game.Save;
using Game.Ui;

namespace Game.Battle;

/// <summary>
/// The genie in the teapot: soon after he has come he grants some wishes, drawn from five. A battle that is taken up again in the same
/// room has the same wishes.
/// </summary>
public sealed class SkillAlone9000546 : SkillAloneBase
{
    private const string LastRoomKey = "SkillAlone9000547_LastRoomID", CountKey = "SkillAlone9000547_WishNum",
        WishKey = "SkillAlone9000547_WishID", OpenLaterKey = "ContinueOpenMagicLampWish";
    private const float WishDelaySeconds = 1;
    private const string RefillPleaseSkill = "SkillAlone9000547";
    private const string UnlimitedTeaSkill = "SkillAlone9004107";

    private static readonly int[] wishSkills = [9000548, 9000549, 9000550, 9000551, 9000552];

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall()
    {
        var room = GameLogic.Release.Mode.GetCurrentRoomID();
        if (Save.Notes.Get(LastRoomKey, -1) == room)
        {
            InstallOldWish();
            return;
        }

        UnInstallOldWish();
        After(WishDelaySeconds, () =>
        {
            // Noted only now. If the skill is replaced before, the new one must grant wishes, and not look for old ones.
            Save.Notes[LastRoomKey] = room;
            InstallNewWish();
        });
    }

    private void InstallOldWish()
    {
        foreach (var wish in GetWishes())
            m_Entity.BattleInInitSkill(wish, mSkillLevel);
    }

    private void InstallNewWish()
    {
        if (m_Entity is not EntityHero hero)
            return;
        var extraWishes = Math.Max(0, GameLogic.GetEntityDataArgs<int>(hero, RefillPleaseSkill, "wishNum"))
            + Math.Max(0, GameLogic.GetEntityDataArgs<int>(hero, UnlimitedTeaSkill, "wishNum"));
        var wishes = wishSkills.ToList();
        var count = Math.Min(wishes.Count, GetInt("wishNum", 1) + extraWishes);
        if (count <= 0)
            return;
        for (var i = 0; i < count; i++)
        {
            var drawnIndex = GetRatioInt(0, wishes.Count);
            Save.Notes[WishKey + i] = wishes[drawnIndex];
            hero.AddSkill(wishes[drawnIndex], mSkillLevel);
            wishes.RemoveAt(drawnIndex);
        }

        Save.Notes[CountKey] = count;
        if (GameLogic.Release.MapCreatorCtrl.IsWonderfulFight)
            Save.Notes[OpenLaterKey] = 1;
        else if (!GameLogic.Hold.BattleData.isEnterSourceMatch()) // the clock of a duel waits for no window
            WindowUI.ShowWindow(WindowID.WindowID_MagicLampWish);
    }

    /// <summary>Takes back the wishes of an earlier room.</summary>
    private void UnInstallOldWish()
    {
        foreach (var wish in GetWishes())
            (m_Entity as EntityHero)?.RemoveLearnSkill(wish);
        for (var i = 0; i < wishSkills.Length; i++)
            Save.Notes.Forget(WishKey + i);
        Save.Notes.Forget(CountKey);
    }

    private static int[] GetWishes() =>
        [.. Enumerable.Range(0, Save.Notes[CountKey]).Select(i => Save.Notes[WishKey + i]).Where(wish => wish > 0)];
}

public sealed class SkillAlone9000548() : WishAttribute("Attack% + ", "value1");
public sealed class SkillAlone9000549() : WishAttribute("GainOblationPercent% + ", "value2");

/// <summary>The wish for health, which counts once in a run.</summary>
public sealed class SkillAlone9000551() : WishAttribute("HPMax% + ", "value4")
{
    protected override void Give(string text) => ApplyOncePerRun("SkillAlone9000551HaveAdd", text);
}

/// <summary>A wish for an attribute. An upgrade of the genie adds to it.</summary>
/// <param name="bonusKey">The upgrade's number for this wish.</param>
public abstract class WishAttribute(string attribute, string bonusKey) : SkillAloneBase
{
    private const string GenerousGenieSkill = "SkillAlone9004106";

    protected override void OnInstall()
    {
        var bonus = Math.Max(0, GameLogic.GetEntityDataArgs<float>(GenerousGenieSkill, bonusKey));
        Give(attribute + ValueHelper.ConvertToString(GetFloat("value", 10) + bonus));
    }

    protected virtual void Give(string text)
    {
        var setGranted = Switch(text);
        setGranted(true);
    }
}

/// <summary>The wish for a friend, who comes into each room. An upgrade of the genie makes him stronger each time.</summary>
public sealed class SkillAlone9000550 : SkillAloneBase
{
    private const int MaxCells = 3;
    private const string GenerousGenieSkill = "SkillAlone9004106";

    private EntityPartBodyBase? summonsEntity;
    private Sequence? arrival;

    protected override void OnInstall()
    {
        // He has grown already in a room in which the battle is taken up again.
        OnNewRoom(_ => KeptCount++);
        AtEnd(() => GameLogic.Release.Entity.RemovePartBody(summonsEntity, goesToNextRoom: false));
        OnNextRoom(_ => AwaitFriend());
        AwaitFriend();
    }

    /// <summary>A room may begin while he is still on his way to the last one. Then he comes only once.</summary>
    private void AwaitFriend()
    {
        arrival?.Kill();
        arrival = After(GetFloat("delayTime", 1), CreateSummons);
    }

    private void CreateSummons()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, minRange: 1, MaxCells, out var x, out var z, autoAddRange: true);
        var timesGrown = KeptCount + 1;
        var attackPercent = GetFloat("summonsATKPct", 0.5f)
            + timesGrown * Math.Max(0, GameLogic.GetEntityDataArgs<float>(GenerousGenieSkill, "value3"));
        m_Entity.CreatePartBody(GetInt("summonsID", 1841), m_Entity.position with { X = x, Z = z },
            GetFloat("summonsLiveTime"), GameLogic.GetHeroAttackBase(attackPercent),
            skillLevel: 1, friend => summonsEntity = friend);
    }
}

/// <summary>The wish for a kind wizard: the hero is healed in each wizard's room. An upgrade of the genie heals more each time.</summary>
public sealed class SkillAlone9000552 : SkillAloneBase
{
    private const string GenerousGenieSkill = "SkillAlone9004106";

    protected override void OnInstall() => OnNewRoom(_ =>
    {
        if (!GameLogic.Release.MapCreatorCtrl.IsWizardRoom())
            return;
        KeptCount++;
        var bonus = Math.Max(0, GameLogic.GetEntityDataArgs<float>(GenerousGenieSkill, "value5"));
        GameLogic.Send_Recover(m_Entity, (long)(Data.MaxHP * (GetFloat("recoverHpPct", 0.1f) + KeptCount * bonus)));
    });
}
