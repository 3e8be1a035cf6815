/*
 * Installs skills that mostly leave named numbers, such as a hit ratio or a buff id, where other
 * code looks them up by class name and key. A one-line class hands its keys and default numbers to
 * its base class, and the choice of base decides on whom they lie and whether a later skill of the
 * class replaces them. PetGift and CritMark call Publish themselves when installed; PetGift writes
 * under a class name that it is given and under the id of a pet. CritBuff also answers the hero's
 * critical hits. Class names and keys are thus a contract: after a rename the code may still
 * compile, yet readers who use the old text no longer find the number.
 */
namespace Game.Battle;

// Skills that only leave numbers on the hero. Other skills, buffs and bullets read them by the name of the class.
// A number that is "renamed" to its own name is only divided: its row gives it in per cent.
public sealed class SkillAlone1009577() : SharedNumbers(RolledByItem("hitratio", defaultValue: 1));
public sealed class SkillAlone1009605() : SharedNumbers(("ratio", 100), ("range", 2f));
/// <summary>
/// The two numbers have different sources. The first comes from the skill's row in per cent, so a
/// 30 there reaches readers as 0.3. The second was rolled by the item that carries the skill, so
/// two items with this skill can leave different numbers.
/// </summary>
public sealed class SkillAlone1009607()
    : SharedNumbers(Percentage("hpPecent", 30f), RolledByItem("DeepDamagePecent"));
public sealed class SkillAlone1009614() : SharedNumbers(RolledByItem("DeepDamagePecent"));
public sealed class SkillAlone1021006() : SharedNumbers(("hitratio", 1f));
public sealed class SkillAlone1021033() : SharedNumbers(("counterAttackPecent", 0f));
/// <summary>
/// Bullet 1004000 is also the one that SkillAlone1004000 and SkillAlone1004100 fire, so a change to
/// that bullet's data is felt there too.
/// </summary>
public sealed class SkillAlone4100002() : SharedNumbers(("hitratio", 1f), ("bulletid", 1004000), ("isLearn", 1));
public sealed class SkillAlone9000310() : SharedNumbers(("recover", 0.05f));
public sealed class SkillAlone9000340() : SharedNumbers(("num", 2));
public sealed class SkillAlone9000370() : SharedNumbers(("range", 10f), ("hitratio", 0.5f));
public sealed class SkillAlone9000410() : SharedNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9000412() : SharedNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9000414() : SharedNumbers(("hitratio", 0.1f));
public class SkillAlone9000416() : SharedNumbers(("hitratio", 0.1f))
{
    /// <summary>
    /// Fixes the name, so that a class derived from this one would leave its number in the same
    /// place. SkillAlone9000417 raises the number under this name as well, and nameof keeps the two
    /// in step when the class is renamed.
    /// </summary>
    protected override string SharedName => nameof(SkillAlone9000416);
}

public sealed class SkillAlone9000523() : SharedNumbers(("num", 2), ("effectid", 3500135), ("hitratio", 1f));
public sealed class SkillAlone9000529()
    : SharedNumbers(("canSuperimpose", 1), Percentage("dragonBreathDamagePencent", 100f),
        ("dragonBreathEffectID", 3500192));
public sealed class SkillAlone9000531()
    : SharedNumbers(("attackNum", 10), ("enchantmentMaxNum", 3), ("autoExplode", 1), ("enchantmentExtraDamage", 0.8f));
public class SkillAlone9000536() : SharedNumbers(("hitratio", 1f))
{
    /// <summary>
    /// SkillAlone9004086 derives from this class. Without the fixed name, readers who ask for
    /// SkillAlone9000536 could miss the number of a hero who has only the derived skill.
    /// </summary>
    protected override string SharedName => nameof(SkillAlone9000536);
}

public sealed class SkillAlone9000547() : SharedNumbers(("wishNum", 2));
public sealed class SkillAlone9000554() : SharedNumbers(("flagMaxNum", 3), ("deepDamagePct", 100f));
public sealed class SkillAlone9004024() : SharedNumbers(("range", 8f), ("hitratio", 0.05f));
public sealed class SkillAlone9004025() : SharedNumbers(("range", 8f), ("hitratio", 0.05f));
public sealed class SkillAlone9004034() : SharedNumbers(Percentage("morehitpecent", 20f));
public sealed class SkillAlone9004035() : SharedNumbers(Percentage("morehitpecent", 20f));
public sealed class SkillAlone9004037() : SharedNumbers(Percentage("morehitpecent", 30f));
public sealed class SkillAlone9004038() : SharedNumbers(Percentage("morehitpecent", 35f));
/// <summary>
/// The buff id goes by two names, one in the row and one for the readers. Both have to stay as they
/// are, or the link between data and readers breaks. The other two numbers keep one name
/// throughout.
/// </summary>
public sealed class SkillAlone9004040() : SharedNumbers(("ratio", 20), Renamed("sendbuffid", "buffid", 9003), ("hittime", 0.3f));
/// <summary>
/// A plain pair is not divided, unlike the Percentage entries with the same key nearby. A 20 in
/// this row stays 20, while a 20 in the row of SkillAlone9004035 becomes 0.2. Check the reader of
/// the class before changing one form into the other.
/// </summary>
public sealed class SkillAlone9004041() : SharedNumbers(("morehitpecent", 20f));
public sealed class SkillAlone9004042() : SharedNumbers(Percentage("morehitpecent", 30f));
public sealed class SkillAlone9004043() : SharedNumbers(Percentage("morehitpecent", 2f));
public sealed class SkillAlone9004044() : SharedNumbers(("morehitpecent", 5f));
public sealed class SkillAlone9004048() : SharedNumbers(("hitratio", 0.35f));
public sealed class SkillAlone9004050() : SharedNumbers(("morePecent", 6f));
public sealed class SkillAlone9004052() : SharedNumbers(("buffID", 9045));
public sealed class SkillAlone9004053() : SharedNumbers(("isLearn", 1));
public sealed class SkillAlone9004054() : SharedNumbers(("morePecent", 10f));
public sealed class SkillAlone9004055() : SharedNumbers(("morePecent", 5f), ("maxPecent", 30f));
public sealed class SkillAlone9004056() : SharedNumbers(("buffID", 9043));
public sealed class SkillAlone9004057() : SharedNumbers(("moreHit", 50f));
public sealed class SkillAlone9004058() : SharedNumbers(("moreHit", 25f));
public sealed class SkillAlone9004059() : SharedNumbers(("morePecent", 3f), ("maxPecent", 30f));
/// <summary>
/// The capital letter in "hitRatio" belongs to the key. Other classes here write "hitratio", so
/// copy the spelling of the class at hand and don't make them alike without changing the readers
/// too.
/// </summary>
public sealed class SkillAlone9004060() : SharedNumbers(("hitRatio", 0.5f), ("size", 1f), ("time", 4f));
public sealed class SkillAlone9004061() : SharedNumbers(("morePecent", 8f), ("maxPecent", 80f));
public sealed class SkillAlone9004062() : SharedNumbers(("moreHit", 30f));
public sealed class SkillAlone9004063() : SharedNumbers(("sizePecent", 1.5f), ("attackPecent", 50f));
public sealed class SkillAlone9004064() : SharedNumbers(("newNum", 2));
public sealed class SkillAlone9004065() : SharedNumbers(("critPecent", 50f));
public sealed class SkillAlone9004067() : SharedNumbers(("moreHit", 35f));
public sealed class SkillAlone9004068() : SharedNumbers(("hitRatio", 10f), ("distance", 3f));
public sealed class SkillAlone9004070() : SharedNumbers(("moreHit", 10f));
public sealed class SkillAlone9004071() : SharedNumbers(("moreHit", 12f));
public sealed class SkillAlone9004072() : SharedNumbers(("moreHit", 5f));
public sealed class SkillAlone9004073() : SharedNumbers(("ratio", 20f), ("buffID", 9055));
public sealed class SkillAlone9004074() : SharedNumbers(("extraDamage", 1f));
public sealed class SkillAlone9004075() : SharedNumbers(("attackPecent", 10f));
public sealed class SkillAlone9004076() : SharedNumbers(("enchantmentExtraDamage", 0.8f), ("dizzyBuffID", 9070));
public sealed class SkillAlone9004077() : SharedNumbers(("moreDamage", 0.35f));
public sealed class SkillAlone9004078() : SharedNumbers(("extraAttack", 0.1f));
public sealed class SkillAlone9004079() : SharedNumbers(("moreDamage", 0.35f), ("workHpPecent", 0.5f));
public sealed class SkillAlone9004080() : SharedNumbers(("moreDamage", 1f), ("deBuffID", 9071), ("bulletSpeed", 0.75f));
public sealed class SkillAlone9004081() : SharedNumbers(("killHpPecent", 0.25f), ("killRatio", 10));
/// <summary>
/// Has no numbers of its own: it takes the default of 1 and the shared name from its base class.
/// Readers therefore find its number under SkillAlone9000536, which is also where SkillAlone9000537
/// adds to it.
/// </summary>
public sealed class SkillAlone9004086 : SkillAlone9000536;
public sealed class SkillAlone9004088() : SharedNumbers(("hitratio", 1f), ("bulletid", 1001112));
/// <summary>
/// These keys tell only a position, and the meaning lies with the reader. Two swapped values would
/// still compile and would go unnoticed here.
/// </summary>
public sealed class SkillAlone9004106()
    : SharedNumbers(("value1", 20f), ("value2", 20f), ("value3", 1f), ("value4", 10f), ("value5", 0.2f));
public sealed class SkillAlone9004107() : SharedNumbers(("wishNum", 3));
public sealed class SkillAlone9004108() : SharedNumbers(("deepDamagePct", 50f));
public sealed class SkillAlone9004109() : SharedNumbers(("byCritPct", 20f));
public sealed class SkillAlone9004110() : SharedNumbers(("flagMaxNum", 2), ("atkPct", 10f));
public sealed class SkillAlone9004111() : SharedNumbers(("atkPct", 10f));

// Punishments of the gods: monsters are stronger, the hero is weaker.
public sealed class SkillAlone9002000() : SharedNumbers(("hitratio", 0.2f));
/// <summary>
/// The same key as in SkillAlone9000310, but with a negative default. The two lie under different
/// class names, so neither overwrites the other.
/// </summary>
public sealed class SkillAlone9002001() : SharedNumbers(("recover", -0.25f));
public sealed class SkillAlone9002006() : SharedNumbers(("ratio", 1f), ("count", 2));
public sealed class SkillAlone9002012() : SharedNumbers(("buffid", 1053), ("count", 1));
public sealed class SkillAlone9002013() : SharedNumbers(Renamed("skillCount", "count", 1));
/// <summary>
/// The odd spelling of "SurvialTime" is part of the contract with the readers. Correcting it here
/// alone would cut them off from the number.
/// </summary>
public sealed class SkillAlone9002014() : SharedNumbers(Renamed("SurvialTime", "time", 60));

// Numbers on the hero: of several skills with the same class the last one counts.
public sealed class SkillAlone1009620() : LatestNumbers(RolledByItem("recoverRatio"));
/// <summary>
/// Shares the key "recoverRatio" with SkillAlone1009620, but not the class name. The rule that the
/// last one counts works within a class, so these two skills do not replace each other's number.
/// </summary>
public sealed class SkillAlone1009621() : LatestNumbers(Renamed("recoverRatio", "recoveryRatio", 1), ("cd", 2f));
/// <summary>
/// SkillAlone1000919 reads this number by the literal text of the class name and adds it to 1 to
/// get the factor for its blades: 0.3 makes them hit with 1.3 times their strength, and a negative
/// number counts as 0. That text does not follow a rename of this class.
/// </summary>
public sealed class SkillAlone1009627() : LatestNumbers(RolledByItem("hitratio"));
public sealed class SkillAlone1021039() : LatestNumbers(("hitratio", 0.5f));
public sealed class SkillAlone1021040() : LatestNumbers(("hitratio", 0.2f));
public sealed class SkillAlone4100009() : LatestNumbers(("hitratio", 1f));
/// <summary>
/// Left open because SkillAlone9004082 derives from it and adds nothing. A new default here
/// therefore changes both skills.
/// </summary>
public class SkillAlone4100010() : LatestNumbers(("hitratio", 1f));
public sealed class SkillAlone4100011() : LatestNumbers(("hitratio", 1f));
public sealed class SkillAlone4200011() : LatestNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9000539() : LatestNumbers(("hitratio", 0.3f), ("buffid", 6009));
public sealed class SkillAlone9000541() : LatestNumbers(("hitratio", 0.3f), ("count", 2));
public sealed class SkillAlone9000543() : LatestNumbers(("hitratio", 0.1f), ("delaytime", 6f));
public sealed class SkillAlone9000545() : LatestNumbers(("hitratio", 0.3f), ("count", 3));
public sealed class SkillAlone9004082 : SkillAlone4100010;
public sealed class SkillAlone9004084() : LatestNumbers(("buffid", 1021038), ("hitratio", 2f), ("critHitratio", 0.1f));
public sealed class SkillAlone9004085() : LatestNumbers(("hitratio", 0.5f));
public sealed class SkillAlone9004087() : LatestNumbers(("hitratio", 7f), ("max", 5));
public sealed class SkillAlone9004089() : LatestNumbers(("critRate", 0.3f));
public sealed class SkillAlone9004090() : LatestNumbers(("hitratio", 0.3f));
/// <summary>
/// Pet 1040152 and buff 6008 also stand in SkillAlone9004093. The entries are independent, so
/// changing the defaults here leaves those of the other skill as they were.
/// </summary>
public sealed class SkillAlone9004091() : LatestNumbers(("hitratio", 0.3f), ("babyid", 1040152), ("buffid", 6008));
public sealed class SkillAlone9004092() : LatestNumbers(("delaytime", 15f), ("buffid", 6010));
public sealed class SkillAlone9004093() : LatestNumbers(("babyid", 1040152), ("buffid", 6008));
public sealed class SkillAlone9004094() : LatestNumbers(("hitratio", 0.3f));
public sealed class SkillAlone9004096() : LatestNumbers(("count", 3), ("delaytime", 5f), ("buffid", 6015));
public sealed class SkillAlone9004097() : LatestNumbers(("hitratio", 0.15f), ("babyid", 1040153));
public sealed class SkillAlone9004098() : LatestNumbers(("hitratio", 0.1f));
public sealed class SkillAlone9004099() : LatestNumbers(("hitratio", 0.1f), ("babyid", 1040154), ("buffid", 6013));
public sealed class SkillAlone9004100() : LatestNumbers(("hitratio", 0.1f), ("count", 10), ("babyid", 1840));
public sealed class SkillAlone9004101() : LatestNumbers(("critRate", 0.5f), ("babyid", 1040154), ("buffid", 6013));
public sealed class SkillAlone9004102() : LatestNumbers(("hitratio", 0.3f));
public sealed class SkillAlone9004105() : LatestNumbers(("hitratio", 0.35f), ("buffid", 6014), ("babyid", 1040155));
public sealed class SkillAlone9800002() : LatestNumbers(("time", 3f), ("hitratio", 0.5f), ("buffHitratio", 0.5f), ("backtatio", 2f));

// Numbers on the fighter that has the skill
public sealed class SkillAlone1000315() : OwnNumbers(("isLearn", 1));
public sealed class SkillAlone1000317() : OwnNumbers(("ratio", 25),
    Renamed("hit_reduce_ratio", "hitreduceratio", 5), Renamed("effect_id", "effectid", 10008406),
    Renamed("buff_id", "buffid", 9016), ("hiteffectid", 3500136));
/// <summary>
/// With a default of 0, the strength has to come from the skill's row.
/// </summary>
public sealed class SkillAlone1000606() : OwnNumbers(("hitratio", 0f));
public sealed class SkillAlone1000608() : OwnNumbers(("hitratio", 0f));
public sealed class SkillAlone1000812() : OwnNumbers(Percentage("hppercent", 20f));
public sealed class SkillAlone1001108() : OwnNumbers(("bulletid", 1001108));
public sealed class SkillAlone1001109() : OwnNumbers(("time", 1f), ("effectid", 1000960), ("hitratio", 1f));
public sealed class SkillAlone1004500() : OwnNumbers(RolledByItem("hitratio"));
public sealed class SkillAlone1005300() : OwnNumbers(("count", 5), ("hitratio", 1f), ("size", 0.6f), ("range", 1.5f));
public sealed class SkillAlone1009584() : OwnNumbers(RolledByItem("hit_ratio"), ("num", 6));
/// <summary>
/// The id is written as a float. That loses nothing here, since a float holds each whole number up
/// to 16777216 exactly, and 3500130 is below that. A larger id could be rounded to a neighbouring
/// one.
/// </summary>
public sealed class SkillAlone1009585() : OwnNumbers(Renamed("effect_id", "effectid", 3500130f), RolledByItem("hitratio"), ("size", 1f));
public sealed class SkillAlone1009586() : OwnNumbers(RolledByItem("hit_ratio"));
/// <summary>
/// A divisor of 1 hands on the rolled number as it is. The other rolled numbers here leave the
/// divisor to its default, so the same key can have another scale in another class.
/// </summary>
public sealed class SkillAlone1009587() : OwnNumbers(("buffid", 9017), RolledByItem("hitratio", divisor: 1));
public sealed class SkillAlone1009596() : OwnNumbers(RolledByItem("moreHit"));
public sealed class SkillAlone1009598() : OwnNumbers(RolledByItem("moreHit"), ("moreNum", 2));
public sealed class SkillAlone1009599() : OwnNumbers(RolledByItem("moreHit"));
public sealed class SkillAlone1009601() : OwnNumbers(Renamed("newNum", "num", 2));
public sealed class SkillAlone1021012() : OwnNumbers(("hitratio", 0.3f));
/// <summary>
/// The two numbers differ in scale although both names speak of per cent: an 8 for the first stays
/// 8, while a 100 in the row for the second reaches readers as 1.
/// </summary>
public sealed class SkillAlone1021022()
    : OwnNumbers(("addAttackPecent", 8f), Percentage("addPoisoningHitPecent", 100f));
public sealed class SkillAlone1021023() : OwnNumbers(Renamed("hitRatio", "hitratio", 1f), ("speed", 0.4f));
public sealed class SkillAlone1021024() : OwnNumbers(("num", 5));
public sealed class SkillAlone1021025() : OwnNumbers(("holdtime", 10f), Renamed("effectID", "effectid", 3500152), ("dis", 15f));
public sealed class SkillAlone1021026() : OwnNumbers(("debuffid", 9021));
public sealed class SkillAlone1021027() : OwnNumbers(("buffid", 0), ("hitRatio", 10f));
public sealed class SkillAlone1021028() : OwnNumbers(("morehit", 5f), ("time", 15f), ("hitRatio", 15f));
public sealed class SkillAlone9000313() : OwnNumbers(("hitratio", 0.3f));
public sealed class SkillAlone9000320() : OwnNumbers(("hitratio", 0.3f))
{
    /// <summary>
    /// Puts the number where SkillAlone9000313 puts its own, so code that asks for that one name
    /// serves both skills. Readers cannot tell from the name which of the two the fighter has.
    /// </summary>
    protected override string SharedName => nameof(SkillAlone9000313);
}

public sealed class SkillAlone9000430() : OwnNumbers(Percentage("addpecent", 0f));
public sealed class SkillAlone9000431() : OwnNumbers(("addHP", 10));
public sealed class SkillAlone9000505() : OwnNumbers(("hitratio", 0.25f));
public sealed class SkillAlone9000509() : OwnNumbers(("count", 3), ("buffid", 1056));
public sealed class SkillAlone9000521() : OwnNumbers(("maxnum", -1));
public sealed class SkillAlone9004004() : OwnNumbers(("roomcount", 1));
public sealed class SkillAlone9004005() : OwnNumbers(("buffid", 1093));
public sealed class SkillAlone9004006() : OwnNumbers(("hitratio", 0.2f));
public sealed class SkillAlone9004008() : OwnNumbers(("babyid", 1040107), ("hitratio", 0.2f), ("buffid", 1056));
public sealed class SkillAlone9004010()
    : OwnNumbers(("count", 10), ("nodeid", 10008368), ("effectid", 10008330), ("dis", 10f), ("time", 5f), ("hitratio", 1f));
public sealed class SkillAlone9004013() : OwnNumbers(("count", 5), ("effectid", 10008331), ("hitratio", 2f));
public sealed class SkillAlone9004014() : OwnNumbers(("hitratio", 0.2f));
public sealed class SkillAlone9004015() : OwnNumbers(("hitratio", 0.8f), ("time", 4f));
public sealed class SkillAlone9004016() : OwnNumbers(("babyid", 1040106), ("hitratio", 0.2f), ("buffid", 10007000));
public sealed class SkillAlone9004021() : OwnNumbers(("count", 2));
public sealed class SkillAlone9004022() : OwnNumbers(("pecent", 0.1f));
public sealed class SkillAlone9004026() : OwnNumbers(("count", 2), ("ratio", 30));
public sealed class SkillAlone9004027() : OwnNumbers(("pecent", 0.1f));
public sealed class SkillAlone9004029() : OwnNumbers(("babyid", 1040124), ("buffid", 90005040), ("hitratio", 0.3f));
public sealed class SkillAlone9004030() : OwnNumbers(("range", 5f));
public sealed class SkillAlone9004031() : OwnNumbers(("isUse", 1));
public sealed class SkillAlone9004032() : OwnNumbers(("isUse", 1));

// Pets that offer their first skill in a room of their own, and make what it does stronger
public sealed class SkillAlone9000411() : PetGift(nameof(SkillAlone9000410), skillType: 1, childID: 2002, babyID: 1040108);
public sealed class SkillAlone9000413() : PetGift(nameof(SkillAlone9000413), skillType: 4, childID: 2005, babyID: 1040109);
public sealed class SkillAlone9000415() : PetGift(nameof(SkillAlone9000414), skillType: 5, childID: 2006, babyID: 1040110);
public sealed class SkillAlone9000417() : PetGift(nameof(SkillAlone9000416), skillType: 6, childID: 2007, babyID: 1040112);
/// <summary>
/// Gives its own ratio in place of the usual 0.5. With the default rows, the 1 of SkillAlone9000536
/// is raised by 1 to 2, whereas the 0.1 of SkillAlone9000410 is raised by 0.5 to 0.6.
/// </summary>
public sealed class SkillAlone9000537() : PetGift(nameof(SkillAlone9000536), skillType: 17, childID: 2029, babyID: 1040151, hitRatio: 1);

/// <param name="upgradedClass">The class whose number it raises.</param>
public abstract class PetGift(string upgradedClass, int skillType, int childID, int babyID, float hitRatio = 0.5f) : SkillAloneBase
{
    protected override void OnInstall()
    {
        // Goes under the name of the upgraded class and not under that of this skill, so the code
        // that reads the class's ratio gets the raised number without knowing of the pet.
        Publish("hitratio", GetFloat("hitratio", hitRatio), upgradedClass);
        // The pet's id, as text, takes the place of a class name in the next three calls. This
        // keeps the entries of different pets apart although they use the same keys. A row that
        // sets another "babyid" moves all three entries to that pet.
        var pet = GetInt("babyid", babyID).ToString();
        Publish("skilltype", GetInt("skilltype", skillType), pet);
        Publish("childid", GetInt("childid", childID), pet);
        // The default room is the same for all these pets; what differs by default is the skill
        // type and the child id.
        Publish("roomid", GetInt("roomid", 2010), pet);
    }
}

// Numbers whose changes are announced to the skill that reads them
public sealed class SkillAlone1000318() : AnnouncedNumbers(1000318, ("time", 8f));
/// <summary>
/// The leading number identifies the announcement and is no part of the published pairs. It repeats
/// the digits of the class name but is written out by hand, so renaming the class does not change
/// it.
/// </summary>
public sealed class SkillAlone1001105() : AnnouncedNumbers(1001105, ("count", 2), ("hitratio", 1f));
public sealed class SkillAlone9000507() : AnnouncedNumbers(9000507, ("hitratio", 0.25f), ("delaytime", 30f));
public sealed class SkillAlone9000527()
    : AnnouncedNumbers(9000527, ("skillCD", 5f), ("effectID", 3500187),
        Percentage("fireHitRatio", 100f), ("buffID", 9050));

public sealed class SkillAlone9000373() : CritBuff(buff: 1056);
public sealed class SkillAlone9001373() : CritBuff(buff: 1082);

/// <summary>The first hit on an unhurt enemy is always critical.</summary>
public sealed class SkillAlone9003009() : CritMark(buff: 9008)
{
    protected override void OnInstall()
    {
        // Publishes the buff and its level first. This class leaves replacesLevel at false, so the
        // levels of several such skills add up. It sends no buff itself, unlike the CritBuff
        // skills.
        base.OnInstall();
        MarkLearned();
    }
}

/// <summary>The hero's critical hits give a buff at once.</summary>
public abstract class CritBuff([IdOf("Buff_alone")] int buff) : CritMark(buff, replacesLevel: true)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        // Listens to the hero even if the skill sits on another fighter, while the base class
        // publishes the numbers on the skill's own fighter. Buff and level are read at the time of
        // the hit and come from this skill, not from the published numbers. Two such skills
        // therefore each send their own buff for the same critical hit.
        On(GameLogic.Self, fighter => ref fighter.OnCritStrikes,
            target => GameLogic.SendBuff(target, GameLogic.Self, Buff, mSkillLevel));
    }
}

/// <summary>Leaves the buff of the hero's critical hits for others.</summary>
/// <param name="replacesLevel">Whether the last skill of the class sets the buff's level; else their levels add up.</param>
public abstract class CritMark([IdOf("Buff_alone")] int buff, bool replacesLevel = false) : SkillAloneBase
{
    /// <summary>
    /// The constructor's number is only the fallback for a row that names no buff. It is looked up
    /// anew at each use, so the published id and the buff that CritBuff sends come from the same
    /// source.
    /// </summary>
    [IdOf("Buff_alone")] protected int Buff => GetBuffID(buff);

    protected override void OnInstall()
    {
        Publish("buffid", Buff, fighter: m_Entity);
        // With levels 1 and 2 installed in that order, readers find 2 if the level is replaced and
        // 3 if the levels add up.
        Publish("level", mSkillLevel, fighter: m_Entity, replace: replacesLevel);
    }
}
