/*
 * Makes four self-signed certificates in memory, each with a TLS context, so that a client can be
 * shown one server to accept and three to refuse. They are built together on the first call of
 * ContextFor or Roots and kept until the program ends. A client that trusts the roots refuses the
 * three for different reasons: issuer, name and date.
 */
#include "Engine/Net/LoopbackCertificates.h"

#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>

#include <stdexcept>

namespace Engine {
namespace {

template <class T>
using Held = std::unique_ptr<T, void (*)(T*)>;

constexpr long Day = 24 * 3600;
constexpr const char* ThisMachine = "IP:127.0.0.1,DNS:localhost";

/// A certificate that vouches for itself, and a TLS context that shows it.
struct Identity {
    Identity(const char* name, const char* hosts, long secondsLeft)
    {
        const Held<EVP_PKEY> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
        const Held<X509> held(X509_new(), X509_free);
        X509* certificate = held.get();
        X509_set_version(certificate, X509_VERSION_3);
        ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
        // Two days back, so that the expired certificate, which ended a day ago, still starts
        // before its end.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -2 * Day);
        X509_gmtime_adj(X509_getm_notAfter(certificate), secondsLeft);
        X509_NAME* subject = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>(name), -1, -1,
                                   0);
        // Issuer and subject are the same and its own key signs it, so the certificate can serve
        // as its own root.
        X509_set_issuer_name(certificate, subject);
        X509_set_pubkey(certificate, key.get());
        const Held<X509_EXTENSION> names(X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, hosts),
                                         X509_EXTENSION_free);
        X509_add_ext(certificate, names.get(), -1);

        // The context takes its own references to key and certificate, so both may be released
        // when the constructor ends.
        if (!X509_sign(certificate, key.get(), EVP_sha256()) || !SSL_CTX_use_certificate(context.get(), certificate) ||
            !SSL_CTX_use_PrivateKey(context.get(), key.get()))
            throw std::runtime_error("The loopback server could not make its certificate");
        pem = PemOf(certificate);
    }

    static std::string PemOf(X509* certificate)
    {
        const Held<BIO> memory(BIO_new(BIO_s_mem()), BIO_free_all);
        PEM_write_bio_X509(memory.get(), certificate);
        char* text = nullptr;
        // The text lies in the BIO's memory, so it is copied before that is freed.
        const long size = BIO_get_mem_data(memory.get(), &text);
        return std::string(text, size);
    }

    Held<SSL_CTX> context{SSL_CTX_new(TLS_server_method()), SSL_CTX_free};
    std::string pem;
};

struct Identities {
    Identity trusted{"Trusted", ThisMachine, Day};
    Identity unknownIssuer{"Unknown", ThisMachine, Day};
    Identity otherHost{"Other", "DNS:elsewhere.invalid", Day};
    Identity expired{"Expired", ThisMachine, -Day};
    // Must stay below the identities, as members are initialised in order. Trusting the wrong host
    // and the expired one leaves just the name or the date to fail them.
    std::string roots = trusted.pem + otherHost.pem + expired.pem;
};

const Identities& All()
{
    static const Identities identities;
    return identities;
}

} // namespace

SSL_CTX* LoopbackCertificates::ContextFor(LoopbackServer::Security security)
{
    using enum LoopbackServer::Security;
    switch (security) {
    case Trusted: return All().trusted.context.get();
    case UnknownIssuer: return All().unknownIssuer.context.get();
    case OtherHost: return All().otherHost.context.get();
    case Expired: return All().expired.context.get();
    case None: break;
    }
    return nullptr;
}

const std::string& LoopbackCertificates::Roots()
{
    return All().roots;
}

} // namespace Engine
