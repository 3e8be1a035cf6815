namespace ClientNet.Common.Base;

public sealed partial class SafeID<BaseType, EqualType>
{
    /// <summary>One for whoever only puts halves together or takes them apart.</summary>
    public static SafeID<BaseType, EqualType> GetStaticIns() => Singletons.Get<SafeID<BaseType, EqualType>>();

    /// <summary>Only the first half says whether there is a value.</summary>
    public bool IsValid() => first != invalid;

    public BaseType GetFirst() => first;

    public BaseType GetID() => first;

    public BaseType GetSecond() => second;

    public BaseType GetValidID() => second;

    public void SetFirst(BaseType value) => first = value;

    public void SetID(BaseType value) => first = value;

    public void SetSecond(BaseType value) => second = value;

    public void SetValidID(BaseType value) => second = value;

    public EqualType GetFinalValue() => EqualType.CreateTruncating(first) | EqualType.CreateTruncating(second) << halfBits;
}
