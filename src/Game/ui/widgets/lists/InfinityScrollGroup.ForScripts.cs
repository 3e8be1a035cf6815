using System.Numerics;
using Game.Ui;

namespace Qel.UI;

public sealed partial class InfinityScrollGroup
{
    public Dictionary<int, Vector2> SpecialCellSizeDict => SpecialSizes;

    public int displayItemCount => CellCount;

    public int itemMaxRow => LineCount;

    public int lastRowIndex => FirstLine;

    /// <summary>The mask that cuts the list in which a cell lies; null when it has none that knows effects.</summary>
    public static UEffectMask? GetScrollRectViewportUEffectMask(Transform? item) =>
        item?.Parent?.SceneObject.GetComponent<InfinityScrollGroup>()?.ScrollRect is ScrollRectBase view
            ? (view.Viewport ?? view.Rect).SceneObject.GetComponent<UEffectMask>()
            : null;

    /// <summary>Makes the content as long as its rows now, and not only at the end of the frame.</summary>
    public void UpdateScrollContentSize() => LateUpdate();

    public int PositionToRealIndex(Vector2 position) => IndexAt(position);

    public void RegUpdateCallback(Action<int, SceneObject> callback) => updateChildCallBack += callback;

    public void UnRegUpdateCallback(Action<int, SceneObject> callback) => updateChildCallBack -= callback;
}
