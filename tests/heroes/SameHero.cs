using System.Reflection;
using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using Desktop.Drive;
using Engine;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Heroes;

/// <summary>A hero with a dozen skills wins a room, the game is closed, and the run goes on: he has to be as he was.</summary>
/// <param name="play">Plays the steps of a driven run.</param>
/// <param name="reopen">Closes the game, opens it again and logs in.</param>
public sealed class SameHero(Action<string> play, Action reopen)
{
    /// <summary>How many groups there are of skills that he has at the same time. The last two are for a crossbow and for a spear.</summary>
    public const int Groups = 63;

    private const int GroupSize = 12;

    /// <summary>Seconds in which he wins the first room.</summary>
    private const int Patience = 120;

    /// <summary>
    /// What lasts for the room in which he is: Glass Armour, Good Mood, Two Cupboard Doors and Flag Planter. And a burden that takes life
    /// all the time.
    /// </summary>
    private static readonly int[] ofTheRoom = [1009500, 9000420, 1021044, 9000553, 9900099];

    /// <summary>What was noted of his life, and two shields: they are as large as what was left of them, which is compared by itself.</summary>
    private static readonly string[] fleeting = ["savedHP", "savedMaxHP", "AbsorbDamage"];

    /// <summary>
    /// What skills count only for a moment or a room: the blades of a volley, shots since a seed, the last volley that has hit, eclipses, and
    /// the bolts of one thunder.
    /// </summary>
    private static readonly string[] momentary = ["side", "shotsSinceSeed", "lastVolleyIndex", "eclipseCount", "struckBoltCount"];

    private static EntityHero Hero => GameLogic.Self!;

    /// <summary>The numbers that changed because the game was closed. A new player stands on the home screen before.</summary>
    public List<string> Changes(int group)
    {
        var skills = All().ElementAtOrDefault(group) ?? [];
        Wear(skills);
        play("type Name_InputField Acorn\nrun 0.2\nclick TrueButton\nrun 1\nseed 1\nclick Button_2/Button\nrun 1.5");
        LocalSave.Instance.BattleIn!.serveruserid = LocalSave.Instance.GetServerUserID(); // it is not his first battle
        play("click Button_Start\nrun 6");
        foreach (var skill in skills.Where(IsLearned))
            Hero.DoLearnSkill(skill, -1);
        WinRoom();
        Linger();
        var before = Numbers(skills);
        reopen();
        Wear(skills);
        play("wait CheckBattleIn\nrun 1\nclick Button_Sure\nwait Battle");
        Linger();
        var now = Numbers(skills);
        return
        [
            .. before.Keys.Union(now.Keys).Where(name => before.GetValueOrDefault(name) != now.GetValueOrDefault(name)).Select(name =>
                $"{name} was {before.GetValueOrDefault(name)}, is {now.GetValueOrDefault(name)}, with {string.Join(' ', skills)}"),
        ];
    }

    /// <summary>Skills that gods teach, those of things, pets and looks, wishes and burdens. Elites have theirs for themselves.</summary>
    private static IEnumerable<int[]> All()
    {
        const int elite = 20;
        return LocalModelManager.Instance.Skill_skill.GetAllBeans()
            .Where(static row => row.SkillType != elite && !ofTheRoom.Contains(row.SkillID)).Select(static row => row.SkillID)
            .GroupBy(WeaponFor).SelectMany(static skills => skills.Chunk(GroupSize));
    }

    /// <summary>The kind of weapon with which a skill works: a bow, if any will do.</summary>
    private static HeldWeapon WeaponFor(int skill)
    {
        var kinds = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)!.EquipLimit;
        return kinds is [] || kinds.Contains((int)HeldWeapon.Bow) ? HeldWeapon.Bow : (HeldWeapon)kinds[0];
    }

    private static bool IsLearned(int skill) =>
        LocalModelManager.Instance.Skill_skill.GetBeanById(skill) is { SkillType: (>= 1 and <= 6) or SkillGiver.GodRoom or SkillGiver.Mulch };

    /// <summary>His weapon gives him what nobody teaches.</summary>
    private static void Wear(int[] skills)
    {
        var kind = (int)skills.Select(WeaponFor).FirstOrDefault(HeldWeapon.Bow);
        var weapon = LocalModelManager.Instance.Equip_equip.GetAllBeans().First(row => row is { PropType: 0, Position: 0 } && row.Type == kind);
        LocalSave.Instance.mEquip.equipsuit_box.Add(new DItem { ItemGUID = 899, ItemID = (uint)weapon.Id, StackCount = 1 }, (uint)WornPlace.Weapon);
        var texts = new StringPool();
        weapon.AdditionSkills =
        [
            .. skills.Where(static skill => !IsLearned(skill))
                .Select(skill => new DBCKeyValue { Texts = texts, StrValueIndex = texts.Add($"[{skill}]") }),
        ];
    }

    /// <summary>A bot walks. The hero fells somebody now and then, and is struck.</summary>
    private static void WinRoom()
    {
        using var driver = new Driver(new("hero", new StringReader($"bot {Patience}"), waitsForInput: true), static _ => { });
        for (var frame = 1; !GameLogic.Release.Mode.RoomGenerate!.IsDoorOpen() || GameLogic.Release.MapCreatorCtrl.RoomID <= 1; frame++)
        {
            Singletons.Get<GameLoop>().RunFrame();
            if (driver.IsDone)
                throw new InvalidOperationException($"the hero does not get on in room {GameLogic.Release.MapCreatorCtrl.RoomID}");
            if (GameLogic.Release.Entity.GetEntities().FirstOrDefault(static foe => !foe.IsSelf && !foe.GetIsDead()) is not { } foe)
                continue;
            if (frame % 40 == 0)
                GameLogic.SendHit_Skill(foe, Hero, -100_000_000, 0);
            else if (frame % 50 == 0 && Hero.m_EntityData.GetHPPercent() > 0.5f)
                GameLogic.SendHit_Skill(Hero, foe, -Hero.m_EntityData.MaxHP / 8, 0);
        }
    }

    /// <summary>Waits until everything has ended that lasts for moments, and the last cup of tea is empty.</summary>
    private void Linger()
    {
        const int tea = 1055;
        play("run 16");
        for (var wait = 0; wait < 30 && Hero.HaveBuff(tea); wait++)
            play("run 0.2");
    }

    private static Dictionary<string, string> Numbers(int[] skills)
    {
        var data = Hero.m_EntityData;
        var numbers = new Dictionary<string, string>();
        foreach (var field in typeof(EntityAttributeBase).GetFields())
            if (field.GetValue(data.attribute) is EntityAttributeBase.Number number && !fleeting.Any(field.Name.Contains))
                numbers[field.Name] = number.Text;
        foreach (var field in typeof(EntityData).GetFields(BindingFlags.NonPublic | BindingFlags.Instance))
            if (field.FieldType.IsPrimitive && !fleeting.Any(field.Name.Contains))
                numbers[field.Name] = $"{field.GetValue(data)}";
        foreach (var (name, count) in skills.SelectMany(CountsOf))
            numbers[name] = $"{count}";
        numbers["pets"] = string.Join(' ', GameLogic.Release.Entity.GetBabys().Select(static pet => pet.ClassID).Order());
        return numbers;
    }

    /// <summary>What a skill has counted in a field of its own. With <c>KeptCount</c> instead it would outlast the game.</summary>
    private static IEnumerable<(string Name, int Count)> CountsOf(int skillID)
    {
        const BindingFlags ownFields = BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var skill = Hero.GetSkill(skillID) ?? Hero.GetStackedSkill(skillID);
        if (skill is null)
            yield break;
        foreach (var effect in (List<SkillAloneBase>)typeof(SkillBase).GetField("effects", ownFields)!.GetValue(skill)!)
            foreach (var field in effect.GetType().GetFields(ownFields))
                if (field.GetValue(effect) is int count && !momentary.Contains(field.Name))
                    yield return ($"{effect.ClassName} {field.Name}", count);
    }
}
