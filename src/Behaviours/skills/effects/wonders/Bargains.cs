using Game.Save;

namespace Game.Battle;

// Skills of wonder that give something and take something

/// <summary>A hit on the fighter gives it a shield, unless it has one.</summary>
public sealed class SkillAlone9900004 : SkillAloneBase
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (_, _, _) =>
    {
        var shield = GetBuffID(1000917);
        if (!m_Entity.HaveBuff(shield))
            GameLogic.SendBuff(m_Entity, shield, mSkillLevel, mSkillType);
    });
}

/// <summary>The hero must pay a toll at every third door.</summary>
public sealed class SkillAlone9900006() : LatestNumbers(("count", 3))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(static () => LocalSave.Instance.Notes["WonderfulPayDoor"] = 0);
    }
}

/// <summary>Enemies hit harder, but each new room heals.</summary>
public sealed class SkillAlone9900008() : SkillAloneAttributes("DamageDeepPercent% + 25")
{
    private const string HealedRoomKey = "Skill9900008RoomID";

    protected override void OnInstall()
    {
        base.OnInstall();
        OnNextRoom(room =>
        {
            if (m_Entity.GetIsDead() || LocalSave.Instance.Notes[HealedRoomKey] == room.RoomID)
                return;
            LocalSave.Instance.Notes[HealedRoomKey] = room.RoomID;
            Data.HealWithTip(GetInt("recover", 8));
        });
    }
}

/// <summary>The hero keeps no offerings: they heal him, and fill the gauge.</summary>
public sealed class SkillAlone9900009() : LatestNumbers(("value1", 1), ("value2", 10))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Hold(static () => AllowOfferings(isAllowed: false), static () => AllowOfferings(isAllowed: true));
    }

    private static void AllowOfferings(bool isAllowed) => LocalSave.Instance.base_lg.Adventure_IsAllowGetOblation(isAllowed);
}

/// <summary>More offerings, and each of them fills the gauge.</summary>
public sealed class SkillAlone9900010() : SkillAloneAttributes("GainOblationPercent2% + 20")
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("value", GetInt("value", 5), replace: true);
    }
}
