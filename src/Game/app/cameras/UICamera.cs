using Com.Base;

namespace Com.Cameras;

/// <summary>The view of the screens. It knows how finely the whole picture is drawn.</summary>
public sealed partial class UICamera : BaseCamera
{
    public override void Init()
    {
        base.Init();
        var device = Singletons.Get<Device>();
        DefaultWidth = device.ScreenWidth;
        DefaultHeight = device.ScreenHeight;
    }
}
