namespace Game.Battle;

/// <summary>The elements on the fighter's bullets, and which of them show.</summary>
public sealed partial class EntityData
{
    private static readonly EElementType[] bulletElements =
    [
        EElementType.eNone, EElementType.eThunder, EElementType.eFire, EElementType.eIce, EElementType.ePoison,
    ];

    private readonly int[] elementCounts = new int[bulletElements.Length];

    public EElementType ArrowTrailType { get; private set; }

    public EElementType ArrowHeadType { get; private set; }

    public void AddElement(EElementType type) => ChangeElement(type, count: 1);

    public void RemoveElement(EElementType type) => ChangeElement(type, count: -1);

    public int GetElementCount(EElementType type) => elementCounts[(int)type];

    public EElementType GetTrailType() => FindStrongestElement(look => string.IsNullOrEmpty(look.TrailPath) ? 0 : look.TrailPriority);

    /// <summary>The element at the head of the bullets. Thunder and fire together are an element of their own.</summary>
    public EElementType GetHeadType()
    {
        if (GetElementCount(EElementType.eThunder) < 1 || GetElementCount(EElementType.eFire) < 1)
            return FindStrongestElement(look => string.IsNullOrEmpty(look.HeadPath) ? 0 : look.HeadPriority);
        Debug.Log("雷火");
        return EElementType.eThunderFire;
    }

    private void ChangeElement(EElementType type, int count)
    {
        elementCounts[(int)type] += count;
        ArrowTrailType = GetTrailType();
        ArrowHeadType = GetHeadType();
    }

    /// <summary>
    /// The element on the bullets whose look has the highest priority; of equals, the one that stands first in bulletElements.
    /// </summary>
    private EElementType FindStrongestElement(Func<ElementDataClass, int> priority)
    {
        var strongest = EElementType.eNone;
        var highestPriority = 0;
        foreach (var type in bulletElements)
        {
            var typePriority = GetElementCount(type) >= 1 ? priority(ElementData[type]) : 0;
            if (typePriority <= highestPriority)
                continue;
            strongest = type;
            highestPriority = typePriority;
        }

        return strongest;
    }
}
