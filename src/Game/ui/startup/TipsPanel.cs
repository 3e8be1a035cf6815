using Com.Base;

namespace Com.Core.UI;

/// <summary>A panel for tips that shows nothing.</summary>
public sealed class TipsPanel : BaseUI
{
    [ForScripts]
    public void ShowTips(bool active)
    {
    }
}
