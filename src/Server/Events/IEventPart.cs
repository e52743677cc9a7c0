namespace Shogi.Server.Events;

/// <summary>A feature with an element in the reply to the event fetch.</summary>
internal interface IEventPart
{
    /// <summary>Sets its own element, or leaves it out. It runs in the fetch's transaction and may write.</summary>
    /// <param name="now">The wall time that the reply tells, the same for all parts.</param>
    Task Fill(Call call, DateTime now, UserEventMasterJson reply);
}
