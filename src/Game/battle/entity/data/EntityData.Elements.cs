// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>The elements on the fighter's bullets, and which of them show.</summary>
public sealed partial class EntityData
{
    public EElementType ArrowTrailType { get; private set; } = default !;
    public EElementType ArrowHeadType { get; private set; } = default !;

    public void AddElement(EElementType type) => throw new System.NotImplementedException();
    public void RemoveElement(EElementType type) => throw new System.NotImplementedException();
    public int GetElementCount(EElementType type) => throw new System.NotImplementedException();
    /// <summary>How many different elements there are.</summary>
    public int GetElementCount() => throw new System.NotImplementedException();
    public EElementType GetTrailType() => throw new System.NotImplementedException();
    /// <summary>Thunder and fire together are an element of their own.</summary>
    public EElementType GetHeadType() => throw new System.NotImplementedException();
}
