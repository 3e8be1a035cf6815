namespace ClientLogic.Data;

public sealed partial class DFashionBox
{
    /// <summary>A fashion that is not valid when it is not in the box.</summary>
    public FashionInfo FindFashionInfo(int fashion_id)
    {
        probe.FashionID = fashion_id;
        return FashionList.FindItem(probe);
    }

    /// <summary>The place of the fashion in the list, or -1 when it is full.</summary>
    public int AddFashionInfo(FashionInfo source) => FashionList.Add(source);

    public void RemoveFashionInfo(int fashion_id) => FindFashionInfo(fashion_id).CleanUp();
}
