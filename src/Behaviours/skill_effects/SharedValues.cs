/*
 * Declares numbers that skills leave for one another, mostly as a name with a usual value handed
 * to a base class. The bases differ in where a number lies and whether the latest counts, while
 * the effect comes from whichever skill asks for it by class name and key. Both names are
 * therefore a contract: change one, and the reader finds nothing and goes on with 0. PetGift
 * publishes by itself, under the name of a class and under the id of a pet.
 */
namespace Game.Battle;

// Numbers on the hero: upgrades of other skills, buffs and bullets. Whoever reads them names the class.
public sealed class SkillAlone1009577() : SharedNumbers(Roll("hitratio", define_val: 1));
public sealed class SkillAlone1009605() : SharedNumbers(("ratio", 100), ("range", 2f));
public sealed class SkillAlone1009607() : SharedNumbers(As("hpPecent", "hpPecent", 30f, per: 100), Roll("DeepDamagePecent"));
public sealed class SkillAlone1009614() : SharedNumbers(Roll("DeepDamagePecent"));
public sealed class SkillAlone1021006() : SharedNumbers(("hitratio", 1f));
public sealed class SkillAlone9000310() : SharedNumbers(("recover", 0.05f));
public sealed class SkillAlone9000340() : SharedNumbers(("num", 2));
public sealed class SkillAlone9000370() : SharedNumbers(("range", 10f), ("hitratio", 0.5f));
public sealed class SkillAlone9000410() : SharedNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9000412() : SharedNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9000414() : SharedNumbers(("hitratio", 0.1f));
public class SkillAlone9000416() : SharedNumbers(("hitratio", 0.1f))
{
    /// <summary>
    /// The name is fixed because this class can be derived from: a subclass leaves its number in
    /// the same place.
    /// </summary>
    protected override string Under => nameof(SkillAlone9000416);
}

// Punishments of the gods: monsters are stronger, the hero is weaker.
public sealed class SkillAlone9002000() : SharedNumbers(("hitratio", 0.2f));
/// <summary>
/// This value is below 0, so it must not be read through Or, which would take it for missing and
/// give the fallback.
/// </summary>
public sealed class SkillAlone9002001() : SharedNumbers(("recover", -0.25f));
public sealed class SkillAlone9002006() : SharedNumbers(("ratio", 1f), ("count", 2));
public sealed class SkillAlone9002012() : SharedNumbers(("buffid", 1053), ("count", 1));
public sealed class SkillAlone9002013() : SharedNumbers(As("skillCount", "count", 1));
/// <summary>
/// SurvialTime is the key letter for letter; a reader who spells it otherwise finds nothing.
/// </summary>
public sealed class SkillAlone9002014() : SharedNumbers(As("SurvialTime", "time", 60));

// Numbers on the hero of which the last counts
public sealed class SkillAlone1009620() : LatestNumbers(Roll("recoverRatio"));
/// <summary>
/// The two spellings, recoverRatio and recoveryRatio, are different keys and must both stay as they
/// are.
/// </summary>
public sealed class SkillAlone1009621() : LatestNumbers(As("recoverRatio", "recoveryRatio", 1), ("cd", 2f));
public sealed class SkillAlone1009627() : LatestNumbers(Roll("hitratio"));
public sealed class SkillAlone4100009() : LatestNumbers(("hitratio", 1f));
public class SkillAlone4100010() : LatestNumbers(("hitratio", 1f));
public sealed class SkillAlone4100011() : LatestNumbers(("hitratio", 1f));
public sealed class SkillAlone4200011() : LatestNumbers(("hitratio", 0.1f));

// Numbers on the fighter that has the skill
public sealed class SkillAlone1009584() : OwnNumbers(Roll("hit_ratio"), ("num", 6));
/// <summary>
/// A float holds whole numbers exactly up to 16777216, so this id survives being written as one.
/// </summary>
public sealed class SkillAlone1009585() : OwnNumbers(As("effect_id", "effectid", 3500130f), Roll("hitratio"), ("size", 1f));
/// <summary>
/// Read by the pebbles of SkillAlone1000314, where a hit_ratio of 0.2 makes each hit 1.2 times as
/// hard.
/// </summary>
public sealed class SkillAlone1009586() : OwnNumbers(Roll("hit_ratio"));
public sealed class SkillAlone1009587() : OwnNumbers(("buffid", 9017), Roll("hitratio", per: 1));
/// <summary>
/// Read by SkillAlone1000202 for the bolt that answers an attacker.
/// </summary>
public sealed class SkillAlone1009596() : OwnNumbers(Roll("moreHit"));
/// <summary>
/// Read by SkillAlone1000205: moreHit raises the damage of its bolts, and moreNum adds 2 to the
/// number drawn for each round.
/// </summary>
public sealed class SkillAlone1009598() : OwnNumbers(Roll("moreHit"), ("moreNum", 2));
public sealed class SkillAlone1009599() : OwnNumbers(Roll("moreHit"));
public sealed class SkillAlone1009601() : OwnNumbers(As("newNum", "num", 2));
public sealed class SkillAlone1021012() : OwnNumbers(("hitratio", 0.3f));
public sealed class SkillAlone1021022() : OwnNumbers(("addAttackPecent", 8f), As("addPoisoningHitPecent", "addPoisoningHitPecent", 100f, per: 100));
public sealed class SkillAlone1021023() : OwnNumbers(As("hitRatio", "hitratio", 1f), ("speed", 0.4f));
public sealed class SkillAlone1021024() : OwnNumbers(("num", 5));
public sealed class SkillAlone1021025() : OwnNumbers(("holdtime", 10f), As("effectID", "effectid", 3500152), ("dis", 15f));
public sealed class SkillAlone1021026() : OwnNumbers(("debuffid", 9021));
public sealed class SkillAlone1021027() : OwnNumbers(("buffid", 0), ("hitRatio", 10f));
public sealed class SkillAlone1021028() : OwnNumbers(("morehit", 5f), ("time", 15f), ("hitRatio", 15f));
public sealed class SkillAlone9000313() : OwnNumbers(("hitratio", 0.3f));
public sealed class SkillAlone9000320() : OwnNumbers(("hitratio", 0.3f))
{
    /// <summary>
    /// Leaves its number under the other class's name, so whoever asks for SkillAlone9000313 finds
    /// it whichever of the two is there.
    /// </summary>
    protected override string Under => nameof(SkillAlone9000313);
}

public sealed class SkillAlone9000430() : OwnNumbers(As("addpecent", "addpecent", 0f, per: 100));
public sealed class SkillAlone9000431() : OwnNumbers(("addHP", 10));
public sealed class SkillAlone9000505() : OwnNumbers(("hitratio", 0.25f));

// Pets that offer their first skill in a room of their own, and hit harder
public sealed class SkillAlone9000411() : PetGift(nameof(SkillAlone9000410), skilltype: 1, childid: 2002, babyid: 1040108);
public sealed class SkillAlone9000413() : PetGift(nameof(SkillAlone9000413), skilltype: 4, childid: 2005, babyid: 1040109);
/// <summary>
/// Its 0.5 goes where SkillAlone9000414 leaves its own 0.1.
/// </summary>
public sealed class SkillAlone9000415() : PetGift(nameof(SkillAlone9000414), skilltype: 5, childid: 2006, babyid: 1040110);
public sealed class SkillAlone9000417() : PetGift(nameof(SkillAlone9000416), skilltype: 6, childid: 2007, babyid: 1040112);

/// <param name="under">The class whose number it raises.</param>
public abstract class PetGift(string under, int skilltype, int childid, int babyid) : SkillAloneBase
{
    /// <summary>
    /// The numbers from the constructor are only the usual ones; a value of the same name in the
    /// skill's data comes before them.
    /// </summary>
    protected override void OnInstall()
    {
        Publish("hitratio", GetFloat("hitratio", 0.5f), under);
        // The id as text serves as the name for the three numbers below, so whoever knows the pet
        // can look up its room, child and skill type. A changed babyid moves all three, but not
        // the hitratio.
        var pet = GetInt("babyid", babyid).ToString();
        Publish("skilltype", GetInt("skilltype", skilltype), pet);
        Publish("childid", GetInt("childid", childid), pet);
        Publish("roomid", GetInt("roomid", 2010), pet);
    }
}
