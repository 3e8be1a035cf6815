/*
 * Tests the message hub behind Facade.Instance: who hears a notification, who owns a name, and how
 * commands run. Listeners write their names into the shared list "told", so its order shows the
 * order of delivery.
 */
using Engine.Tests;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Windows.Tests;

public sealed class NotificationTests : EngineTest
{
    private readonly List<string> told = [];

    [Fact]
    public void Those_who_listen_when_a_notification_is_sent_hear_it_whatever_happens_meanwhile()
    {
        var late = new Listener("late", told, "news");
        Facade.Instance.RegisterMediator(new Listener("first", told, "news")
        {
            Act = () =>
            {
                // This changes the listeners while "news" is being delivered. The second one still
                // hears it and the late one does not yet. On the next sending Act runs again,
                // where removing an absent name and registering "late" twice do no harm.
                Facade.Instance.RemoveMediator("second");
                Facade.Instance.RegisterMediator(late);
            },
        });
        Facade.Instance.RegisterMediator(new Listener("second", told, "news"));
        Facade.Instance.SendNotification("news", 5, "kind");
        Assert.Equal(["first", "second"], told);
        told.Clear();
        Facade.Instance.SendNotification("news");
        Assert.Equal(["first", "late"], told);
        Facade.Instance.SendNotification("nobody listens");
    }

    [Fact]
    public void A_name_belongs_to_the_first_who_takes_it()
    {
        // An interest listed twice is delivered twice, hence two entries from one sending. The
        // next listener of the same name is ignored, so nobody hears "other".
        Facade.Instance.RegisterMediator(new Listener("window", told, "twice", "twice"));
        Facade.Instance.RegisterMediator(new Listener("window", told, "other"));
        Facade.Instance.SendNotification("other");
        Facade.Instance.SendNotification("twice");
        Assert.Equal(["window", "window"], told);
        Assert.NotNull(Facade.Instance.RemoveMediator("window"));
        Facade.Instance.SendNotification("twice");
        Assert.Equal(2, told.Count);
        Assert.Null(Facade.Instance.RemoveMediator("window"));
    }

    [Fact]
    public void Commands_run_by_name_and_in_order()
    {
        Facade.Instance.RegisterCommand("go", new MacroCommand(commands: [Say("one"), Say("two")]));
        Facade.Instance.SendNotification("go");
        // The second sending adds nothing: a macro command has used up its parts after one run.
        Facade.Instance.SendNotification("go");
        Assert.Equal(["one", "two"], told);
        Facade.Instance.RemoveCommand("go");
        Assert.False(Facade.Instance.HasCommand("go"));
        // A proxy that has not been registered cannot send.
        Assert.Throws<InvalidOperationException>(() => new Proxy().SendNotification("too early"));
    }

    private DelegateCommand Say(string word) => new(_ => told.Add(word));

    private sealed class Listener(string name, List<string> told, params string[] names) : Mediator(name)
    {
        public Action? Act { get; init; }

        public override IReadOnlyList<string> ListNotificationInterests => names;

        public override void HandleNotification(INotification notification)
        {
            told.Add(MediatorName);
            Act?.Invoke();
        }
    }
}
