/*
 * Wraps the handling of a request: an exception from the store, from Caller or from reading the
 * request becomes a status and a FailureMessage, from which OnlineClient makes the same kind of
 * OnlineException again.
 */
namespace Lavafall.Online.Server;

/// Turns what can't be done into an answer that the game understands. Only a fault of the server's own is logged.
static class Failures
{
    internal static async Task Explain(HttpContext context, RequestDelegate next)
    {
        try { await next(context); }
        catch (OnlineException failure)
        {
            var message = failure.Message;
            if (failure.Failure == OnlineFailure.Broken)
            {
                context.RequestServices.GetRequiredService<ILogger<OnlineStore>>().LogError(failure, "{Message}", message);
                // The details stay in the log, and the game gets only a general sentence.
                message = "The server has a fault. Try again later.";
            }
            await Answer(StatusOf(failure.Failure), new FailureMessage(failure.Failure, message));
        }
        catch (BadHttpRequestException failure)
        {
            // Keeps the status that the framework chose, such as 413 for a body over the limit.
            await Answer(failure.StatusCode, new FailureMessage(OnlineFailure.Refused, failure.Message));
        }

        Task Answer(int status, FailureMessage message)
        {
            context.Response.StatusCode = status;
            return context.Response.WriteAsJsonAsync(message);
        }
    }

    /// <summary>
    /// WrongCode and Refused fall to 400. Several failures share a status, so the body has to carry
    /// the exact one.
    /// </summary>
    static int StatusOf(OnlineFailure failure) => failure switch
    {
        OnlineFailure.SignedOut => StatusCodes.Status401Unauthorized,
        OnlineFailure.Missing => StatusCodes.Status404NotFound,
        OnlineFailure.TooMany => StatusCodes.Status429TooManyRequests,
        OnlineFailure.Broken => StatusCodes.Status500InternalServerError,
        OnlineFailure.AlreadyLinked or OnlineFailure.Outdated => StatusCodes.Status409Conflict,
        _ => StatusCodes.Status400BadRequest,
    };
}
