// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>How elements and kinds of skills look on bullets and numbers.</summary>
public sealed partial class EntityData
{
    public static IReadOnlyDictionary<int, ElementDataClass> SkillTypeData { get; } = default !;
    /// <summary>The trail or head of the highest priority shows.</summary>
    public static IReadOnlyDictionary<EElementType, ElementDataClass> ElementData { get; } = default !;
    /// <summary>The same for the bullets of pets.</summary>
    public static IReadOnlyDictionary<EElementType, ElementDataClass> BabyElementData { get; } = default !;

    /// <summary>White when the text is no colour.</summary>
    public static Color GetHTMLColor(string htmlStr) => throw new System.NotImplementedException();
}
