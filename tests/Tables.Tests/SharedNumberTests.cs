using Game.Battle;

namespace Tables.Tests;

/// <summary>
/// Skills and buffs leave numbers on a fighter, and others ask for them by the name of a class and a key. What nobody leaves there reads
/// as 0, and so a slip of the pen would only make a skill weaker.
/// </summary>
public sealed class SharedNumberTests
{
    /// <summary>Asked for, and left by no skill yet.</summary>
    private static readonly string[] spare =
    [
        "SkillAlone1008100 hitratio", "SkillAlone1008100 hppercent", "SkillAlone9000515 att2",
        "SkillAlone9000520 hitratio", "SkillAlone9003002 morehitnum",
        "SkillAlone9004031 buffid", "SkillAlone9004031 hitratio", "m_HPSlider hppercent",
    ];

    private readonly Dictionary<string, HashSet<string>> left = [];

    /// <summary>Who asks for what.</summary>
    private readonly Dictionary<(string Name, string Key), string> asked = [];

    [Fact]
    public void Whoever_asks_for_a_number_of_a_skill_names_one_that_it_leaves()
    {
        var classes = new[]
        {
            typeof(SkillAloneBase),
            typeof(Behaviours.Catalogue),
            typeof(Screens.Catalogue),
        }.SelectMany(static type => type.Assembly.GetTypes()).ToList();
        classes.ForEach(Read);
        var bases = classes.ToLookup(static type => type.Name, static type => type.BaseType?.Name);
        var wrong = asked.Where(request => !Leaves(request.Key.Name, request.Key.Key))
            .ToDictionary(static request => $"{request.Key.Name} {request.Key.Key}", static request => request.Value);

        Assert.True(asked.Count > 200);
        Assert.Equal("",
            string.Join('\n',
                wrong.Where(static request => !spare.Contains(request.Key))
                    .Select(static request =>
                        $"{request.Value} asks for {request.Key}, which nobody leaves: write both as the skill does.")));
        Assert.Equal("",
            string.Join('\n',
                spare.Except(wrong.Keys).Select(static entry => $"{entry} is left, or nobody asks for it: take it out here.")));

        bool Leaves(string? name, string key) =>
            name is not (null or nameof(SkillAloneBase) or nameof(BuffAloneBase))
                && (left.GetValueOrDefault(name)?.Contains(key) == true || bases[name].Any(more => Leaves(more, key)));
    }

    private void Read(Type type)
    {
        var owner = type;
        while (owner.DeclaringType is { } outer)
            owner = outer;
        foreach (var (called, texts) in CodeTexts.Calls(type))
        {
            var key = Array.FindIndex(called.GetParameters(), static given => given.Name == "key" && given.ParameterType == typeof(string));
            var namesBoth = key > 0 && called.GetParameters()[key - 1].ParameterType == typeof(string) && texts.Length > 1;
            if (called.Name == "MarkLearned")
                Leave(owner.Name, "learned");
            else if (namesBoth && called.Name.StartsWith("Set"))
                Leave(texts[0], texts[1]);
            else if (namesBoth)
                asked[(texts[0], texts[1])] = owner.Name;
            else if (called.Name == "Publish" && texts is [var told, var under])
                Leave(under, told);
            // What else is got by a key is a number of the skill's own row.
            else if (key != 0 || !called.Name.StartsWith("Get"))
                Array.ForEach(texts, text => Leave(owner.Name, text));
        }
    }

    private void Leave(string name, string key)
    {
        if (!left.TryGetValue(name, out var keys))
            left[name] = keys = [];
        keys.Add(key);
    }
}
