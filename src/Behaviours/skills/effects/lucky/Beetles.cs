namespace Game.Battle;

// Helpers that an item calls. The item has rolled how often they come, how hard they hit, and how many there may be.
public sealed class SkillAlone1004400() : ItemSummon(body: 1809, pause: 3)
{
    protected override int GetCount(int defaultValue = 0) => (int)RolledNumbers(third: GetInt("count", 5)).third;
}

public sealed class SkillAlone1004700() : ItemSummon(body: 1808, pause: 15)
{
    protected override int GetCount(int defaultValue = 0) => GetInt("count", 1);
}

/// <summary>Some attacks call helpers. They vanish when the fighter loses the skill or leaves the battle.</summary>
public abstract class ItemSummon([IdOf("PartBody")] int body, float pause) : LuckySummon(When.Attack, body, seconds: 8, pause: pause)
{
    protected override int Body => GetInt("callid", base.Body);

    protected override float Seconds => GetFloat("time", base.Seconds);

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(chance: 0, strength: 0);

    protected override long Attack => GameLogic.GetHeroBeforehit(Strength, checkWeapon: true);

    protected override (float X, float Z) ChoosePosition(EntityBase host) => PositionNear(host, maxCells: 3);

    protected override void OnInstall()
    {
        AtEnd(SendAway);
        base.OnInstall();
        On(fighter => ref fighter.Event_DeInit, _ => SendAway());
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => Living.Count < GetCount();

    protected override void OnSummoned(EntityPartBodyBase part) => Debug.LogFormat("heroAttack:{0},hit:{1},hitratio:{2}",
        GameLogic.GetHeroBeforehit(hitRatio: 1, checkWeapon: true), Attack, Strength);
}

/// <summary>Calls a toy soldier after every few kills.</summary>
public sealed class SkillAlone1008600() : LuckySummon(When.Kill, body: 1811, seconds: 10, pause: 0)
{
    protected override int Body => GetInt("callid", base.Body);

    protected override float Seconds => RolledNumbers(second: GetFloat("time", 10)).second;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(third: GetHiratio(1)).third / 100);

    protected override long Attack => GameLogic.GetHeroBeforehit(Strength, checkWeapon: true);

    protected override (float X, float Z) ChoosePosition(EntityBase host) => PositionNear(host, maxCells: 3);

    /// <summary>Counts the kill. True with every few kills.</summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        KeptCount++;
        var killsNeeded = RolledNumbers(GetFloat("count", 10)).first;
        Debug.LogFormat("kill count:{0}", killsNeeded);
        if (KeptCount < killsNeeded)
            return false;
        KeptCount = 0;
        return true;
    }

    protected override void OnSummoned(EntityPartBodyBase part) => Debug.LogFormat("heroAttack:{0},hitratio:{1}", Attack, Strength);
}
