/*
 * Builds and signs an X.509 version 3 certificate. The names, the key and the validity are
 * gathered in the part to be signed, the issuer's private key signs its DER form, and both go into
 * the final certificate. The same steps serve root, authority and card; only the issuer and
 * isAuthority differ.
 */
import { randomBytes, sign } from 'node:crypto';
import type { KeyObject } from 'node:crypto';

import { AsnConvert, OctetString } from '@peculiar/asn1-schema';
import {
  AlgorithmIdentifier,
  AttributeTypeAndValue,
  AttributeValue,
  BasicConstraints,
  Certificate,
  Extension,
  Extensions,
  id_ce_basicConstraints,
  Name,
  RelativeDistinguishedName,
  SubjectPublicKeyInfo,
  TBSCertificate,
  Validity,
  Version,
} from '@peculiar/asn1-x509';

/**
 * The order of these entries is the order of the attributes in a name, whatever the order in the
 * subject.
 */
const ATTRIBUTES = { CN: '2.5.4.3', SURNAME: '2.5.4.4', SERIALNUMBER: '2.5.4.5', GIVENNAME: '2.5.4.42' };
type Subject = Partial<Record<keyof typeof ATTRIBUTES, string>>;

/**
 * Both identifiers stand for a signature over SHA-256, so they have to change together with the
 * digest passed to sign.
 */
const SIGNATURES = { rsa: '1.2.840.113549.1.1.11', ec: '1.2.840.10045.4.3.2' };

const nameOf = (subject: Subject) =>
  new Name(
    Object.entries(ATTRIBUTES).flatMap(([name, type]) => {
      // Attributes that are missing or empty are left out of the name.
      const text = subject[name as keyof Subject];
      const value = new AttributeValue({ utf8String: text });
      return text ? [new RelativeDistinguishedName([new AttributeTypeAndValue({ type, value })])] : [];
    }),
  );

interface Issuer {
  subject: Subject;
  privateKey: KeyObject;
}

/** Returns a certificate like those on identity cards, in base64 without marker lines. The root issues its own. */
export function issueCertificate(subject: Subject, publicKey: KeyObject, issuer: Issuer, isAuthority: boolean): string {
  // Any key that is not an elliptic curve key is treated as RSA.
  const algorithm = SIGNATURES[issuer.privateKey.asymmetricKeyType === 'ec' ? 'ec' : 'rsa'];
  const signatureAlgorithm = new AlgorithmIdentifier({ algorithm });
  const constraints = AsnConvert.serialize(new BasicConstraints({ cA: isAuthority }));
  // The serial number starts with byte 1 because DER integers are signed: a random first byte of
  // 128 or more would make it negative. The algorithm is stated here and again outside the signed
  // part, and the two must be equal.
  const tbsCertificate = new TBSCertificate({
    version: Version.v3,
    serialNumber: new Uint8Array([1, ...randomBytes(8)]).buffer,
    signature: signatureAlgorithm,
    issuer: nameOf(issuer.subject),
    validity: new Validity({ notBefore: new Date('2020-01-01'), notAfter: new Date('2049-12-31') }),
    subject: nameOf(subject),
    subjectPublicKeyInfo: AsnConvert.parse(publicKey.export({ type: 'spki', format: 'der' }), SubjectPublicKeyInfo),
    extensions: new Extensions([
      new Extension({ extnID: id_ce_basicConstraints, critical: true, extnValue: new OctetString(constraints) }),
    ]),
  });
  // Signs the exact bytes, so nothing in tbsCertificate may change after this.
  const signature = sign('sha256', Buffer.from(AsnConvert.serialize(tbsCertificate)), issuer.privateKey);
  const certificate = new Certificate({
    tbsCertificate,
    signatureAlgorithm,
    signatureValue: new Uint8Array(signature).buffer,
  });
  return Buffer.from(AsnConvert.serialize(certificate)).toString('base64');
}
