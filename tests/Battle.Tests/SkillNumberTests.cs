/*
 * Compares the skill, buff, pet and item tables with the texts that players read. Typically a test
 * is a query that describes each row breaking its rule, followed by an assertion that the result
 * is empty, so a failure prints the offenders. The queries run only when the assertion reads them,
 * which means the language chosen at the start of a test must still be in force there.
 * SkillNumbers collects the values of a skill at a level from its arguments, items and buffs;
 * Numbers reads figures out of text, and WhatComesOf lets the game's own attributes work out
 * protection and slowness.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Services;
using Qel.Util;
using TableTool;

namespace Battle.Tests;

/// <summary>What a player reads of a skill is what its rows do.</summary>
public sealed partial class SkillNumberTests : BattleTest
{
    private const int Walker = 3001;

    /// <summary>
    /// The texts of these two skills may tell a row value times 0.2 or times 20, so that 1.5 in the
    /// row may read as 30 in the text.
    /// </summary>
    private const int Jellies = 9000524, FirmJellies = 9004062;

    /// <summary>The genie tells of one of the wishes that he grants.</summary>
    private const int Genie = 9000546, WishForAttack = 9000548;

    /// <summary>Jellies sting twice a second, for a tenth of their attack.</summary>
    private const double StingsOfJellies = 0.2;

    /// <summary>They heal so little at a time that their texts tell what ten times bring.</summary>
    private const int Harvest = 1000023, LeanAndQuick = 1000920;

    /// <summary>
    /// It is 0.1 and not 10 because the comparison also tries 100 times the share: 100 * 0.1 = 10,
    /// so 0.3 in a row matches a 3 in its text.
    /// </summary>
    private const double TenTimes = 0.1;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    private static IEnumerable<Skill_skill> Skills => Tables.Skill_skill.GetAllBeans();

    /// <summary>
    /// Leads from a skill id to the pieces that carry it; a piece with several skills stands under
    /// each of them. An id without pieces gives an empty sequence, so callers index it without a
    /// check.
    /// </summary>
    private static ILookup<int, Equip_equip> Pieces => Tables.Equip_equip.GetAllBeans().Where(piece => piece.PropType == 0)
        .SelectMany(piece => piece.AdditionSkillIds, (piece, skill) => (piece, skill)).ToLookup(pair => pair.skill, pair => pair.piece);

    [Fact]
    public void Each_number_of_a_description_comes_from_the_skill_its_buffs_or_its_item()
    {
        // Works from the text to the row: a number passes if some value of the skill at that
        // level, times one of the units, lies within 0.001 of it. So 0.25 allows "25%" and 1500
        // allows "1.5". A row value that no text mentions is not reported. Where the share is 1,
        // the last two units merely repeat 100 and 1.
        var wrong = from row in Skills
                    from level in row.ArgsDescText
                    let share = row.SkillID switch
                    {
                        Jellies or FirmJellies => StingsOfJellies,
                        Harvest or LeanAndQuick => TenTimes,
                        _ => 1,
                    }
                    let skillNumbers = SkillNumbers(row, level.Key).ToList()
                    from text in level.Value ?? []
                    from number in Numbers(text)
                    where !skillNumbers.Exists(value =>
                        new[] { 1, 100, 0.01, 1000, 0.001, 100 * share, share }.Any(unit => Math.Abs(value * unit - number) < 0.001))
                    select $"{row.SkillID} {row.SkillName}, level {level.Key}: {text}\n";
        Assert.Equal("", string.Concat(wrong));
    }

    [Theory]
    [InlineData("EN")]
    [InlineData("CN")]
    public void What_counts_for_less_than_its_row_gives_the_number_that_comes(string language)
    {
        Desktop.Languages.Choose(language);
        // Only arguments for which WhatComesOf has an answer are judged, and only if the
        // description holds a percentage. The answer is a whole number, so it prints without
        // decimals and can be sought as "20%".
        var wrong = from row in Skills
                    from text in row.Args ?? []
                    let number = WhatComesOf(text)
                    let description = LanguageManager.Instance.GetSkillContent(row.SkillID)
                    where number is not null && description.Contains('%') && !description.Contains($"{number}%")
                    select $"{row.SkillID} {row.SkillName}: {description}, but it is {number}%\n";
        Assert.Equal("", string.Concat(wrong));
    }

    /// <summary>"30% of attacks" is far less with a pause behind it. It is told once, by the text itself or behind it.</summary>
    [Theory]
    [InlineData("EN")]
    [InlineData("CN")]
    public void Who_rests_between_two_hits_says_how_long(string language)
    {
        // Shorter pauses need not be told. This also passes over skills without effects, for which
        // PauseOf gives 0.
        const float Unnoticed = 1;
        Desktop.Languages.Choose(language);
        var hero = Ground.AddHero();
        // One hero serves all rows, since PauseOf takes each skill off him again. The lookbehind
        // keeps a longer number from counting: for a pause of 2, "2 s", "2s" and "2秒" match, but
        // "12 s" and "1.2 s" do not. The count must be exactly one, so a pause told twice is
        // reported like one left out.
        var silent = from row in Skills.ToArray()
                     where !row.IsHidden
                     let pause = PauseOf(hero, row.SkillID)
                     let text = LanguageManager.Instance.GetSkillContent(row.SkillID)
                     where pause >= Unnoticed && Regex.Count(text, $@"(?<![\d.]){pause}(\s?s\b|秒)") != 1
                     select $"{row.SkillID} {row.SkillName} rests for {pause} s: {text}\n";
        Assert.Equal("", string.Concat(silent));
    }

    [Theory]
    [InlineData("EN")]
    [InlineData("CN")]
    public void Each_number_that_a_text_names_stands_in_its_row(string language)
    {
        Desktop.Languages.Choose(language);
        // Looks up the text by its key, where names still stand in braces, and asks the row for
        // each name at level 1. NaN is the fallback because no real argument equals it; the "is"
        // pattern recognises it, whereas == would be false even for NaN itself.
        var wrong = from row in Skills
                    let text = LanguageManager.Instance.GetLanguageByTID($"技能描述{row.SkillIcon}")
                    from name in NamedNumber().Matches(text).Select(static match => match.Groups[1].Value)
                    where row.GetInputParamFloat(1, name, float.NaN) is float.NaN
                    select $"{row.SkillID} {row.SkillName} has no {name}\n";
        Assert.Equal("", string.Concat(wrong));
    }

    /// <summary>Pauses and cards make descriptions longer than they stand in the texts.</summary>
    [Theory]
    [InlineData("EN", "GetSkillListUIPanel", "Skill_Des")]
    [InlineData("CN", "GetSkillListUIPanel", "Skill_Des")]
    [InlineData("EN", "MainUI/Fashion/FashionPanel", "SkillDesc2")]
    [InlineData("CN", "MainUI/Fashion/FashionPanel", "SkillDesc2")]
    [InlineData("EN", "MainUI/Baby/PetNew/PetSoltItemOne", "TalentDesList[0]")]
    [InlineData("CN", "MainUI/Baby/PetNew/PetSoltItemOne", "TalentDesList[0]")]
    public void A_description_fits_the_card_that_shows_it(string language, string view, string place)
    {
        Desktop.Languages.Choose(language);
        var canvas = new SceneObject("Canvas", new RectTransform());
        canvas.AddComponent<Canvas>();
        var window = new ViewTemplates().MakeSample($"UIPanel/{view}")!;
        // The window goes under the canvas before anything is measured, and keeps its local
        // placement there.
        window.Transform.SetParent(canvas.Transform, keepWorldPlace: false);
        var labels = new List<Label>();
        // Inactive labels are included, so a label that the sample starts with hidden is found as
        // well.
        window.GetComponentsInChildren(labels, alsoInactive: true);
        var words = labels.Find(label => label.SceneObject.Name == place)!;
        var tooLong = new List<string>();
        foreach (var skill in SkillsOn(place))
        {
            // One label takes all the texts in turn, so Overflows must be read after the new text
            // is set and before the next one.
            words.Text = LanguageManager.Instance.GetSkillContent(skill);
            if (words.Overflows)
                tooLong.Add($"{skill} {words.Text}");
        }

        Assert.Empty(tooLong);
    }

    /// <summary>What needs a card goes on behind "With Sunburn:", and is written small. Its row must name that card.</summary>
    [Fact]
    public void A_description_begins_like_a_sentence()
    {
        Desktop.Languages.Choose("EN");
        // An empty description fails here too, because text[0] throws. Hidden skills are left out.
        var wrong = from row in Skills
                    where !row.IsHidden
                    let text = LanguageManager.Instance.GetSkillContent(row.SkillID)
                    where char.IsLower(text[0])
                    select $"{row.SkillID} {row.SkillName}: {text}\n";
        Assert.Equal("", string.Concat(wrong));
    }

    /// <summary>"Takes 20% more" does not tell of what, and nobody would say "hurts 5% attack more".</summary>
    [Fact]
    public void A_share_says_of_what_it_is()
    {
        Desktop.Languages.Choose("EN");
        var vague = from row in Skills
                    let text = LanguageManager.Instance.GetSkillContent(row.SkillID)
                    where VagueShare().IsMatch(text)
                    select $"{row.SkillID} {row.SkillName}: {text}\n";
        Assert.Equal("", string.Concat(vague));
    }

    [Fact]
    public void A_skill_for_one_kind_of_weapon_begins_with_its_name()
    {
        Desktop.Languages.Choose("EN");
        var texts = LanguageManager.Instance;
        // Pairs each row with each weapon kind, and the two conditions must agree. A row limited
        // to [2] has to begin with the name of weapon 2 and a colon; one limited to [1, 2], or to
        // nothing, must not begin with the name of any kind.
        var wrong = from row in Skills
                    let text = texts.GetSkillContent(row.SkillID)
                    from weapon in Enum.GetValues<HeldWeapon>()
                    let isNamed = text.StartsWith($"{texts.GetLanguageByTID($"武器类型名称{(int)weapon}")}:", StringComparison.Ordinal)
                    where isNamed != row.EquipLimit.SequenceEqual([(int)weapon])
                    select $"{row.SkillID} {row.SkillName}: {text}, for weapons {string.Join(", ", row.EquipLimit)}\n";
        Assert.Equal("", string.Concat(wrong));
    }

    [Fact]
    public void The_power_of_an_item_reads_as_its_first_piece_has_it()
    {
        // The first piece is the one of lowest quality, then of lowest id; skills without a piece
        // are skipped. Its numbers must begin with those of the level 1 text, in the same order,
        // and may go on: 10, 3, 50 satisfies a text with 10, 3, but 3, 10 does not. The slot in
        // the row must also be the piece's position.
        var wrong = from row in Skills
                    let piece = Pieces[row.SkillID].MinBy(static piece => (piece.Quality, piece.Id))
                    where piece is not null
                    let rolled = (piece.SkillsUp ?? []).SelectMany(Numbers)
                    let written = (row.ArgsDescText.GetValueOrDefault(1) ?? []).SelectMany(Numbers).ToArray()
                    where row.GetInputParamInt(1, "slotindex", -1) != piece.Position || !rolled.Take(written.Length).SequenceEqual(written)
                    select $"{row.SkillID} {row.SkillName}: {string.Join(", ", written)}, and {piece.Id} has {string.Join(", ", rolled)}\n";
        Assert.Equal("", string.Concat(wrong));
    }

    [Fact]
    public void A_power_that_better_items_have_stronger_says_how_strong_it_is()
    {
        // The list pattern is false for strengths that are null or empty, so only a piece whose
        // first strength is above zero demands a text.
        var silent = from row in Skills
                     where row.ArgsDescText.Count == 0 && Pieces[row.SkillID].Any(static piece => piece.Strengths is [> 0, ..])
                     select $"{row.SkillID} {row.SkillName}";
        Assert.Empty(silent);
    }

    [Fact]
    public void What_a_pet_knows_first_grows_with_its_ability()
    {
        // Compares the first talent at level 1 with the same talent at the pet's highest level.
        // SkillNumbers takes only upgrades entered for exactly the level asked, so that last level
        // needs an entry, or a buff that changes with it.
        var same = from pet in Tables.Character_Baby.GetAllBeans()
                   let talent = Tables.Skill_skill.GetBeanById(pet.PlayerSkill![0].IntValue)
                   where SkillNumbers(talent, 1).SequenceEqual(SkillNumbers(talent, pet.TalentMaxLevel))
                   select pet.BabyID;
        Assert.Empty(same);
    }

    [Fact]
    public void Each_lesson_of_a_pet_makes_a_talent_stronger_once_it_has_two()
    {
        // Steps through the abilities after the one at which the second talent comes, up to the
        // maximum: with 5 and 20 these are 6 to 20. An ability is idle only if no talent changes
        // from the one before, so talents may take turns. Each pet needs at least two talents
        // here.
        var idle = from pet in Tables.Character_Baby.GetAllBeans()
                   let talents = pet.PlayerSkill!.Select(static talent => Tables.Skill_skill.GetBeanById(talent.IntValue)!)
                   let secondTalent = pet.PlayerSkill![1].KeyInt
                   from ability in Enumerable.Range(secondTalent + 1, pet.TalentMaxLevel - secondTalent)
                   where talents.All(talent => SkillNumbers(talent, ability).SequenceEqual(SkillNumbers(talent, ability - 1)))
                   select $"{pet.BabyID}, ability {ability}";
        Assert.Empty(idle);
    }

    [Fact]
    public void The_genie_knows_a_wish_for_each_that_he_can_ever_grant()
    {
        // The wishes of the three skills at ability 20 must add up to exactly this total; a skill
        // without the argument adds 0.
        const int refillPlease = 9000547, unlimitedTea = 9004107, wishes = 5, highestAbility = 20;
        Assert.Equal(wishes, new[] { Genie, refillPlease, unlimitedTea }
            .Sum(static skill => Tables.Skill_skill.GetBeanById(skill)!.GetInputParamInt(highestAbility, "wishNum", 0)));
    }

    [Fact]
    public void A_buff_hurts_more_with_each_level()
    {
        // The first entry has no level below it to be compared with, hence the Skip. Equal harm is
        // reported too.
        var weaker = from buff in Tables.Buff_alone.GetAllBeans()
                     from entry in (buff.AllEffect ?? []).Skip(1)
                     where Harm(buff, entry.KeyInt) <= Harm(buff, entry.KeyInt - 1)
                     select $"{buff.BuffID} {buff.Notes}, level {entry.KeyInt}";
        Assert.Empty(weaker);

        // Harm is measured over time and without its sign: -6 every 0.5 counts as 12, more than
        // -10 every 1, which counts as 10.
        static float Harm(Buff_alone buff, int level) => buff.GetSteps(level).Sum(static step => Math.Abs(step!.value) / step.updatetime);
    }

    /// <summary>Lessons show each of these numbers with an arrow to the next one.</summary>
    [Fact]
    public void All_numbers_that_a_talent_has_by_level_grow()
    {
        // Talents shared by several pets are checked once. A position is idle if its text is the
        // same at all levels; a single differing level is enough to pass. The first level sets how
        // many positions are read, so the others need at least as many texts.
        var idle = from talent in Tables.Character_Baby.GetAllBeans().SelectMany(static pet => pet.PlayerSkill!).Select(static talent => talent.IntValue).Distinct()
                   let levels = Tables.Skill_skill.GetBeanById(talent)!.ArgsDescText
                   where levels.Count > 1
                   from index in Enumerable.Range(0, levels.Values.First()!.Length)
                   where levels.Values.DistinctBy(numbers => numbers![index]).Count() == 1
                   select $"{talent}: number {index}";
        Assert.Empty(idle);
    }

    [Fact]
    public void What_grows_with_its_level_says_so()
    {
        // Level 1 is appended because upgrades are compared with the plain skill. A level without
        // texts counts as an empty string, so having texts at one level and none at another
        // passes, while having none at all is reported.
        var same = from row in Skills
                   let levels = (row.UpArgs ?? []).Select(more => more.KeyInt).Append(1).ToArray()
                   where levels.DistinctBy(level => string.Join(' ', row.ArgsDescText.GetValueOrDefault(level) ?? [])).Count() == 1
                       && levels.Length > 1
                   select $"{row.SkillID} {row.SkillName}";
        Assert.Empty(same);
    }

    [Fact]
    public void A_buff_without_end_that_acts_in_steps_is_one_that_goes_on()
    {
        // Reports buffs with neither a time nor an interval whose steps at level 1 still have an
        // update time. Null steps are passed over.
        var wrong = from row in Tables.Buff_alone.GetAllBeans()
                    where row is { Time: 0, DoInterval: <= 0 } && row.GetSteps(1).Any(step => step?.updatetime > 0)
                    select $"{row.BuffID} {row.Notes}";
        Assert.Empty(wrong);
    }

    /// <summary>An arrow says how strong it is, and some buffs take that for their number.</summary>
    [Fact]
    public void What_arrows_bring_is_as_strong_as_its_row()
    {
        var hero = Ground.AddHero(0, 0);
        var wrong = new List<int>();
        // Gathers the buffs from both places where a row can name them; the fallback 0 for a
        // missing argument is dropped by the filter. Sending strength 1 must leave the same speed
        // as sending none.
        foreach (var buff in Skills.SelectMany(row => (row.Debuffs ?? []).Append(row.GetInputParamInt(1, "debuffid", 0)))
            .Where(id => id > 0).Distinct())
            if (SpeedWith(buff) != SpeedWith(buff, 1))
                wrong.Add(buff);
        Assert.Empty(wrong);

        // Uses a new target for each measurement, so that no earlier buff or strength affects the
        // speed compared.
        float SpeedWith(int buff, params float[] strength)
        {
            var target = AddIdle(3, 3, Walker);
            GameLogic.SendBuff(target, hero, buff, 1, 0, strength);
            return target.m_EntityData.GetSpeed();
        }
    }

    /// <summary>
    /// Any place not named here gets the skills of the pets, so a label for other skills needs its
    /// own arm as well as its test data.
    /// </summary>
    private static IEnumerable<int> SkillsOn(string place) => place switch
    {
        "Skill_Des" => Skills.Where(static row => row.SkillType is (>= 1 and <= 6) or 12 or 17).Select(static row => row.SkillID),
        "SkillDesc2" => Skills.Where(static row => row.SkillType == 18).Select(static row => row.SkillID),
        _ => Tables.Character_Baby.GetAllBeans().SelectMany(static pet => pet.PlayerSkill ?? []).Select(static entry => entry.IntValue),
    };

    /// <summary>The longest time that an effect of the skill waits after a hit.</summary>
    private static float PauseOf(EntityHero hero, int skill)
    {
        // The members below are found by name at run time. Renaming one of them still compiles,
        // but this method then fails on a null.
        const BindingFlags PrivateMember = BindingFlags.NonPublic | BindingFlags.Instance;
        hero.AddSkillInternal(skill, 1);
        var effects = (List<SkillAloneBase>)typeof(SkillBase).GetField("effects", PrivateMember)!.GetValue(hero.GetSkill(skill))!;
        var pauses = effects.ConvertAll(static effect =>
            (float)effect.GetType().GetProperty(effect is HerdCall ? "delaytime" : "mHitTime", PrivateMember)!.GetValue(effect)!);
        // The pauses are already copied into a list of plain numbers, so the skill can go before
        // they are compared.
        hero.RemoveSkill(skill);
        return pauses.DefaultIfEmpty().Max();
    }

    /// <summary>All numbers that the skill has at a level. What it does not change there is as before.</summary>
    private static IEnumerable<double> SkillNumbers(Skill_skill row, int level)
    {
        // The base arguments stay in the list beside those of the level, so a number that the
        // level replaces is still accepted.
        var texts = (row.Args
            ?? []).Concat((row.UpArgs ?? []).Where(more => more.KeyInt == level)
                .SelectMany(more => Utils.ParseStringToString(more.StrValue) ?? [])).ToList();
        texts.AddRange(Pieces[row.SkillID].SelectMany(piece => piece.SkillsUp ?? []));
        // Any number among the arguments might be a buff id, so all are looked up, together with
        // the buffs that the row lists; those without a buff row are ignored. ToArray is
        // essential: the loop adds to the very list that this query reads, which would otherwise
        // throw. Buffs named by the added texts are not followed.
        foreach (var id in texts.SelectMany(Numbers).Select(number => (int)number)
            .Concat(row.Debuffs ?? []).Concat(row.Buffs ?? []).Concat(row.SelfBuffIDs?.Select(static buff => buff.IntValue) ?? []).ToArray())
            if (Tables.Buff_alone.GetBeanById(id) is { } buff)
                texts.AddRange([$"{buff.Time}", $"{buff.OverlapCount}",
                    .. buff.GetEffectListByLevel(level) ?? [], .. buff.GetAttributesByLevel(level) ?? []]);
        // Where protection or slowness has an effective value, it replaces the raw number of that
        // text. Other texts give all their numbers.
        var numbers = texts.SelectMany(static text => WhatComesOf(text) is { } number ? [number] : Numbers(text));
        // The genie also counts the numbers of the wish for attack. The call goes only one deep,
        // as that skill has another id.
        return row.SkillID == Genie ? numbers.Concat(SkillNumbers(Tables.Skill_skill.GetBeanById(WishForAttack)!, level)) : numbers;
    }

    /// <summary>Protection and slowness add up to ever less: what a fighter without any other has of it, in per cent.</summary>
    private static double? WhatComesOf(string text)
    {
        // The starting speed, large enough for a slowed speed to be read as a share of it.
        const int Pace = 10000;
        var fighter = new EntityAttributeBase();
        fighter.Excute("MoveSpeed", Pace);
        if (Protection().Match(text) is { Success: true } protection)
            fighter.Excute($"DamageResist% + {protection.Groups[1].Value}");
        else if (Slowness().Match(text) is { Success: true } slowness)
            fighter.Excute(slowness.Value);
        else
            return null;
        // Only one of the two was changed, so the other part adds nothing. A speed left at 8000
        // gives 100 * (0 + 1 - 0.8) = 20; under protection the speed terms cancel and only the
        // resistance remains. Null, unlike 0, means that the text has neither.
        return Math.Round(100 * (fighter.Damage_Resistance.Value + 1 - fighter.MoveSpeed.Value / (double)Pace));
    }

    /// <summary>
    /// Finds "takes 20% more" but not "takes 20% more damage", and "5% attack more" whatever verb
    /// precedes it.
    /// </summary>
    [GeneratedRegex(@"\b(takes?|do|does) [\d.]+% (attack|more(?! damage))|% attack (more|stronger)")]
    private static partial Regex VagueShare();

    /// <summary>
    /// The group holds the name without its braces, ready to be looked up in the row.
    /// </summary>
    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex NamedNumber();

    /// <summary>
    /// Both spellings capture just the number, because WhatComesOf writes it into a single form of
    /// command.
    /// </summary>
    [GeneratedRegex(@"(?:DamageResist% \+ |guardPecent:)([\d.]+)")]
    private static partial Regex Protection();

    /// <summary>
    /// Needs no group: the whole match is itself the command that the attributes execute.
    /// </summary>
    [GeneratedRegex(@"MoveSpeed% - [\d.]+")]
    private static partial Regex Slowness();

    /// <summary>
    /// The invariant culture reads "0.5" alike on any machine. Signs are not part of the pattern,
    /// so "-30" gives 30.
    /// </summary>
    private static IEnumerable<double> Numbers(string text) =>
        Number().Matches(text).Select(found => double.Parse(found.Value, CultureInfo.InvariantCulture));

    /// <summary>Not those that belong to a name, as in "att1".</summary>
    [GeneratedRegex(@"(?<![\w.])\d+(\.\d+)?")]
    private static partial Regex Number();
}
