namespace Com.Manager;

public partial class BaseRequest
{
    public virtual void SetActive(bool isactive)
    {
    }

    public virtual PANEL_REQUEST_TYPE GetRequestType() => PANEL_REQUEST_TYPE.NONE;

    public virtual void Release() => Recycle();
}
