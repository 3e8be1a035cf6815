/*
 * Gives mediators empty hooks to override; the view reads the interests at registration and again
 * at removal, so both lists must agree.
 */
using Mvc.Interfaces;

namespace Mvc.Patterns;

public partial class Mediator
{
    public virtual IReadOnlyList<string> ListNotificationInterests => [];

    public virtual void HandleNotification(INotification notification)
    {
    }

    public virtual void OnRegister()
    {
    }

    public virtual void OnRemove()
    {
    }

    public virtual void PublicNotification(INotification notification)
    {
    }

    public virtual void Blur(bool flag)
    {
    }
}
